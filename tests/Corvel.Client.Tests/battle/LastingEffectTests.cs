/*
 * Checks that the rings around fighters match the effects that last on them. Each test counts the
 * rings in the world, calls the effect methods of a hero's or an enemy's display directly, and
 * compares the new count with the old, so rings that were there before do no harm. Time is played
 * only where a ring needs a moment to go.
 */
namespace Corvel.Client.Tests.Battle;

public sealed class LastingEffectTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the rings of another.
    /// </summary>
    readonly PlayedBattle battle = new PlayedBattle("Chapter1Mission3").Start();

    static int RingCount => World.FindAll<FighterRing>().Count();

    [Fact]
    public void EveryEffectSurroundsAHeroAndAnEnemy()
    {
        var (hero, foe) = (World.FindAll<CharacterHud>().First(), battle.Foes.GetAllEnemies().First());
        var before = RingCount;
        // Read from the enum, so a new effect is tested without a change here. Each one adds two
        // rings, one on the hero and one on the foe.
        var effects = Enum.GetValues<TemporaryEffectId>();
        foreach (var effect in effects)
        {
            hero.TemporaryEffectAdded(new(hero.CharacterModel.LocalId, effect, 1));
            foe.TemporaryEffectAdded(new(foe.EnemyModel.LocalId, effect, 1));
        }
        Assert.Equal(before + 2 * effects.Length, RingCount);
    }

    /// <summary>A hit that takes a part of the effect may be shown before the effect itself.</summary>
    [Fact]
    public void AnEffectHasOneRingUntilItIsOver()
    {
        var foe = battle.Foes.GetAllEnemies().First();
        TemporaryEffectDisplayReceipt dodge = new(foe.EnemyModel.LocalId, TemporaryEffectId.Dodge, 2);
        var before = RingCount;

        // The update comes first on purpose: it has to create the ring, and the add and merge that
        // follow have to reuse it.
        foe.TemporaryEffectUpdated(dodge);
        foe.TemporaryEffectAdded(dodge);
        foe.TemporaryEffectMerged(dodge, skipVfx: false);
        Assert.Equal(before + 1, RingCount);

        foe.TemporaryEffectRemoved(new(foe.EnemyModel.LocalId, TemporaryEffectId.Dodge, ForceRemoved: false));
        battle.Play(.4);
        Assert.Equal(before, RingCount);
    }

    [Fact]
    public void AFallenEnemyTakesItsRingAlong()
    {
        var (fallen, next) = (battle.Foes.GetAllEnemies().First(), battle.Foes.GetAllEnemies().Last());
        var before = RingCount;
        fallen.TemporaryEffectAdded(new(fallen.EnemyModel.LocalId, TemporaryEffectId.Poison, 1));
        fallen.AnimateRemoval(fallen.EnemyModel.LocalId);
        battle.Play(1);
        Assert.Equal(before, RingCount);

        // The second enemy shows that removing the first left the rings usable for others and
        // logged no error.
        next.TemporaryEffectAdded(new(next.EnemyModel.LocalId, TemporaryEffectId.Poison, 1));
        Assert.Equal(before + 1, RingCount);
        Assert.Empty(battle.Log.Errors);
    }

    [Fact]
    public void AFallenHeroStandsInNoRingUntilHelpedUp()
    {
        var hero = World.FindAll<CharacterHud>().First();
        var before = RingCount;
        hero.TemporaryEffectAdded(new(hero.CharacterModel.LocalId, TemporaryEffectId.Shield, 1));

        hero.UpdateHealth(0);
        battle.Play(.4);
        Assert.Equal(before, RingCount);

        // The effect is not added again; health above zero alone has to bring the ring back.
        hero.UpdateHealth(1);
        Assert.Equal(before + 1, RingCount);
    }

    public void Dispose() => battle.Dispose();
}
