/*
 * Checks what hero cards, the bar of a foe and the battle's effects show after a blow, a remedy or
 * a change of mana. Each test has its own world and staged battle with two heroes, and a team HUD
 * copied from the game's resources. The model and the HUD are told of events separately: a test
 * changes the one, hands a record to the other, steps the loop and reads sliders, texts and
 * colours. Health is therefore what the bar shows, which may differ from what the model holds.
 */
namespace Corvel.Client.Tests.Battle;

using System.Numerics;

/// <summary>What a player sees of a blow, a remedy and a power, on the game's own portraits.</summary>
public sealed class StrikeTests : IDisposable
{
    const string Agnes = "Hero_WeatherAgnes", Bram = "Hero_BramTolliver";

    /// <summary>
    /// Made by the field initializer, so it exists before the constructor creates the first scene
    /// object.
    /// </summary>
    readonly World world = new();
    readonly StagedBattle battle;
    readonly BattleTeamHud team;

    public StrikeTests()
    {
        battle = new("Chapter1Mission1", Agnes, Bram);
        battle.Load();
        var canvas = SceneObject.Create("Hud", battle.Root);
        canvas.Add<Canvas>().Mode = CanvasMode.Camera;
        team = Resources.Load<SceneObject>("battle/hud/Team")!.Copy(canvas).Get<BattleTeamHud>()!;
        battle.Services.Inject(team);
    }

    CharacterHud Hero => team.GetAllCharactersList()[0];

    CharacterBattleModel Model => Hero.CharacterModel;

    /// <summary>
    /// Only the card is told of the blow. After .1 s the number stands but the bar has not moved;
    /// after .25 s in all the bar is down by 100.
    /// </summary>
    [Fact]
    public void AHitShowsItsNumberAtOnceAndLowersTheBarAfterTheFlash()
    {
        var before = Health;
        Strike(100);
        Step(.1f);
        Assert.Equal("100", Number);
        Assert.Equal(before, Health);
        Step(.15f);
        Assert.Equal(before - 100, Health);
    }

    /// <summary>
    /// The model and the card each take the 100. At .1 s the bar would still show the old health,
    /// but the remedy makes it take the blow at once, and it then rises by 60 to 40 below the
    /// start.
    /// </summary>
    [Fact]
    public void ARemedyRightAfterABlowRaisesWhatTheBlowHasLeft()
    {
        var before = Health;
        Model.ReceiveTrueDamage(100);
        Strike(100);
        Step(.1f);
        _ = Hero.ReceiveHealingAsync(Model.DoHealing(60));
        Assert.Equal(before - 100, Health);
        Step(2);
        Assert.Equal(before - 40, Health);
    }

    /// <summary>Gems strike while a remedy from before them is still on its way.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBarOfAFoeCountsBlowsAndRemediesInWhicheverOrderTheyAreSeen(bool isBlowFirst)
    {
        var foe = battle.Model.EnemyGrid.Models[0];
        // Makes room for the remedy of 40, which full health would cut off.
        foe.ReceiveTrueDamage(50);
        var hud = Resources.Load<SceneObject>("battle/hud/Enemy")!.Copy(team.Owner.Parent).Get<EnemyHud>()!;
        battle.Services.Inject(hud);
        hud.Init(foe, new() { CurrentHealth = foe.CurrentHealth }, Vector3.Zero, 1, 1, 0);
        var (bar, before) = (hud.Owner.InChildren<EntitySliderController>()!, (float)foe.CurrentHealth);
        // The model takes both at once and in this order; only the order in which the HUD hears of
        // them changes.
        var (remedy, blow) = (foe.DoHealing(40), foe.ReceiveTrueDamage(10));

        if (!isBlowFirst) hud.OnReceivedHealing(remedy);
        hud.OnReceivedPoisonDamage(blow);
        // Blow first gives -10 and then +40; remedy first gives +40 and then -10. Both end at +30,
        // so the bar has to count changes instead of taking over the health in each record.
        Assert.Equal(before + (isBlowFirst ? -10 : 30), bar.HealthSliderValue);
        if (isBlowFirst) hud.OnReceivedHealing(remedy);
        Assert.Equal(before + 30, bar.HealthSliderValue);
    }

    /// <summary>
    /// The second hit comes .3 s after the first, while its number still stands, so one text shows
    /// 140. After another 1.5 s the text is gone, and a hit of 5 starts a new count instead of
    /// showing 145.
    /// </summary>
    [Fact]
    public void HitsThatFollowQuicklyAddUpToOneNumber()
    {
        Strike(100);
        Step(.3f);
        Strike(40);
        Step(.3f);
        Assert.Equal("140", Number);
        Step(1.5f);
        Assert.Empty(Hero.Owner.AllInChildren<DamageTextController>());
        Strike(5);
        Assert.Equal("5", Number);
    }

    [Fact]
    public void AHeroWhoFallsLosesTheLightOfThePowerAndTheCardTurnsDark()
    {
        Charge();
        team.TryAnimatePlayerTurnStart();
        Assert.True(Ready.ActiveInTree);
        var bright = Portrait.Color;

        // One above the whole points of the maximum, so that no fraction of health is left.
        Strike((int)Model.MaxHealth + 1);
        Step(.3f);
        Assert.False(Ready.ActiveInTree);
        Assert.Equal(bright.R / 2, Portrait.Color.R);

        // The record is made by hand because Strike told only the card of the fall: the model is
        // unhurt, and DoHealing would find nothing to mend.
        _ = Hero.ReceiveHealingAsync(new HealingHistory(Model.LocalId, Model.MaxHealth, 50, 50, default));
        Assert.Equal(bright, Portrait.Color);
    }

    [Fact]
    public void TheCallOfAHabitKeepsItsLightWhenTheHeroFalls()
    {
        _ = Hero.TriggerReactionAsync(SlotId.Reactive1, CancellationToken.None);
        Step(.35f);
        var call = Assert.Single(Hero.Owner.AllInChildren<ReactiveAbilityStatusTextController>()).Owner.InChildren<Text>()!;
        var bright = call.Color;
        Strike((int)Model.MaxHealth);
        Step(.3f);
        // Shows that the card has turned dark by now; otherwise the check of the call's colour
        // would prove nothing.
        Assert.NotEqual(Color.White, Portrait.Color);
        Assert.Equal(bright, call.Color);
    }

    [Fact]
    public void RemediesThatComeTogetherAddUpAndShowOnlyWhatTheyMended()
    {
        var full = Health;
        // At full health nothing is mended, so no number may appear.
        _ = Hero.ReceiveHealingAsync(Model.DoHealing(50));
        Assert.Empty(Mended);

        Model.ReceiveTrueDamage(100);
        Strike(100);
        Step(1);
        // 100 points are missing: the first remedy mends 40, and of the second only 60 of its 80
        // find room.
        _ = Hero.ReceiveHealingAsync(Model.DoHealing(40));
        _ = Hero.ReceiveHealingAsync(Model.DoHealing(80));
        Assert.Equal([40, 60], Mended);
        Step(.5f);
        // A sync amid the animations must not upset the bar: the model is full again after -100,
        // +40 and +60, and the bar has to end there too.
        Hero.SyncViewToModel();
        Step(1);
        Assert.Equal(full, Health);
    }

    /// <summary>
    /// Full mana in the model alone does not count; the card must be handed the change as well. The
    /// power then stays marked as not yet animated until the start of the player's turn is shown.
    /// </summary>
    [Fact]
    public void APowerIsReadyOnlyWhenItsBarHasVisiblyFilled()
    {
        Model.AlterMana(Model.MaxMana, alteredByEffect: false);
        Assert.False(Hero.IsFullManaShown);
        Hero.AlterMana(new(Model.LocalId, Model.MaxMana, Model.MaxMana, isFullMana: true, alteredByEffect: false, intendsToUseAbility: false));
        Assert.True(Hero.IsFullManaShown);
        Assert.True(Hero.IsAbilityReadyNotAnimatedYet);
        team.TryAnimatePlayerTurnStart();
        Assert.False(Hero.IsAbilityReadyNotAnimatedYet);
    }

    [Theory]
    [InlineData(SlotId.Reactive1, "Bread Shovel!")]
    [InlineData(SlotId.Reactive2, "Clean Sweep!")]
    public void OfSeveralHabitsTheOneThatActsIsCalledOut(SlotId acting, string call)
    {
        var habits = new Dictionary<SlotId, AbilityDefinition>
        {
            [SlotId.Reactive1] = new("LoafPeel_1", "LoafPeel", 1, SlotId.Reactive1, null),
            [SlotId.Reactive2] = new("CleanSweep_1", "CleanSweep", 1, SlotId.Reactive2, null),
        };
        // Both habits are offered whichever one acts, so the card has to choose by the slot and
        // cannot take just the first.
        battle.Services.GetSingleton<PlayerModel>()!.AbilityDefinitionProvider = Stub.Of<IAbilityDefinitionProvider>(("GetAbilitiesForLevel", habits));
        _ = Hero.TriggerReactionAsync(acting, CancellationToken.None);
        Assert.Equal(call, Assert.Single(Hero.Owner.AllInChildren<ReactiveAbilityStatusTextController>()).Owner.InChildren<Text>(includeInactive: true)!.Value);
    }

    [Fact]
    public void AStrengthThatArrivesBeforeItsSignWaitsForIt()
    {
        var told = new List<(TemporaryEffectId, bool)>();
        var panel = Hero.TemporaryEffectsPanel;
        panel.OnEffectUpdated = (id, isActive) => told.Add((id, isActive));
        // The strength has no sign yet, so the panel keeps it and shows nothing.
        panel.UpdateEffects([new(TemporaryEffectId.Shield, 12, -28)]);
        Assert.Empty(SignsShown);

        // The effect arrives with its first strength of 40, but 28 of that are already gone, so
        // the sign must show the 12 that waited for it.
        panel.EffectAdded(new(Model.LocalId, TemporaryEffectId.Shield, 40));
        Assert.Equal(["12"], SignsShown);
        Assert.Equal([(TemporaryEffectId.Shield, true)], told);

        // A strength of 0 takes the sign away without a call of EffectRemoved.
        panel.UpdateEffects([new(TemporaryEffectId.Shield, 0, -12)]);
        Assert.Empty(SignsShown);
    }

    /// <summary>
    /// The strength is the number of the id plus one, so each sign can be told by its text. Of
    /// seven effects five signs stay visible, those that read 3 to 7; sorting them as text works
    /// because they have one digit each.
    /// </summary>
    [Fact]
    public void SignsBeyondTheRoomHideBehindAPlus()
    {
        foreach (var id in Enum.GetValues<TemporaryEffectId>().Take(7)) Hero.TemporaryEffectsPanel.EffectAdded(new(Model.LocalId, id, (int)id + 1));
        Assert.Equal(["3", "4", "5", "6", "7"], SignsShown.Order());
        // An effect that never got a sign can end, too.
        Hero.TemporaryEffectsPanel.EffectRemoved(new(Model.LocalId, TemporaryEffectId.Thorns, true));
    }

    /// <summary>
    /// At .45 s the blow has not landed and its mesh flies; at .55 s the task is done, though the
    /// effect may still play; at 1.15 s no mesh is found any more.
    /// </summary>
    [Fact]
    public void AStrikeHitsHalfWayThroughItsFlightAndThenGoesBackToItsPool()
    {
        var hit = battle.Effects.SpawnAttackProjectileVfx(new Vector3(-3, 4, 0), new Vector3(2, -7, 0));
        Step(.45f);
        Assert.False(hit.IsCompleted);
        Assert.Single(World.FindAll<EffectMesh>());
        Step(.1f);
        Assert.True(hit.IsCompletedSuccessfully);
        Step(.6f);
        Assert.Empty(World.FindAll<EffectMesh>());
    }

    [Fact]
    public void EveryEffectOfABattleEndsByItself()
    {
        var effects = battle.Effects;
        var before = World.FindAll<Renderer>().Count();
        var done = 0;
        effects.SpawnEnemyDeathVfx(default, Hero, () => done++);
        effects.SpawnEnemyAttackVfx(Hero);
        effects.SpawnSummonEnemySourceVfx(Hero);
        foreach (var color in Enum.GetValues<FactionColor>())
        {
            effects.SpawnColorSpecificEnemyImpactVfx(color, Hero);
            effects.CharacterVfxManager.SpawnAlterManaVfx(1, color, Hero.Owner);
            effects.EnemyVfxManager.SpawnAlterManaVfx(-1, color, Hero.Owner);
        }
        foreach (var id in Enum.GetValues<TemporaryEffectId>())
        {
            effects.EnemyVfxManager.SpawnTemporaryEffectStartVfx(id, Hero, Hero.Owner);
            effects.CharacterVfxManager.SpawnTemporaryEffectRemoveVfx(id, Hero, Hero.Owner);
        }
        foreach (var id in new[] { TemporaryEffectId.Thorns, TemporaryEffectId.Poison, TemporaryEffectId.Regen, TemporaryEffectId.Fury, TemporaryEffectId.Shield, TemporaryEffectId.Dodge })
            effects.EnemyVfxManager.SpawnTemporaryEffectActivationVfx(id, Hero, Hero.Owner, midCascade: id == TemporaryEffectId.Thorns);
        effects.AnimateFullScreenDamageVfx();
        // Makes sure that the effects really appeared; without it, the equal count at the end
        // would also hold if nothing had been spawned.
        Assert.True(World.FindAll<Renderer>().Count() > before + 40);
        Step(2.5f);
        Assert.Equal(before, World.FindAll<Renderer>().Count());
        // The callback of the enemy's death must come once, neither skipped nor repeated.
        Assert.Equal(1, done);
    }

    public void Dispose()
    {
        battle.Effects.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// Takes the first slider below the hero and cuts it to whole points, so another slider placed
    /// before the health bar would be read instead.
    /// </summary>
    int Health => (int)Hero.Owner.AllInChildren<Slider>()[0].Value;

    /// <summary>
    /// Fails unless exactly one damage text is there, so reading it also checks that hits share one
    /// number.
    /// </summary>
    string Number => Assert.Single(Hero.Owner.AllInChildren<DamageTextController>()).CurrentValue.ToString();

    IEnumerable<int> Mended => Hero.Owner.AllInChildren<HealingTextController>().Select(text => (int)text.CurrentValue).Order();

    SceneObject Ready => Hero.Owner.Find("Card/Ready")!;

    Image Portrait => Hero.Owner.Find("Card/Look/Hero/Portrait")!.Get<Image>()!;

    /// <summary>
    /// Indicators can stay in the tree while hidden, so only those whose Active child is switched
    /// on count.
    /// </summary>
    IEnumerable<string> SignsShown =>
        from sign in Hero.Owner.AllInChildren<TemporaryEffectIndicator>()
        where sign.Owner.Find("Active")!.ActiveSelf
        select sign.Owner.Find("Active/Strength")!.Get<Text>()!.Value;

    /// <summary>
    /// Fills the model and the card, since the card does not follow the model's mana by itself.
    /// </summary>
    void Charge()
    {
        Model.AlterMana(Model.MaxMana, alteredByEffect: false);
        Hero.AlterMana(new(Model.LocalId, Model.MaxMana, Model.MaxMana, isFullMana: true, alteredByEffect: false, intendsToUseAbility: false));
    }

    /// <summary>
    /// Tells only the card of a blow; a test that needs the model to agree must hurt it as well.
    /// The health left is reckoned from the bar and stops at 0, so a second strike before the bar
    /// has dropped would start from the old value.
    /// </summary>
    void Strike(int damage)
    {
        var left = FixedPoint.Max(0, (FixedPoint)Health - damage);
        var blow = new ResultingDamage(FactionColor.R, damage, isCritical: false, null);
        _ = Hero.ReceiveAttackAsync(new("Somebody", new(Model.LocalId, blow, Model.MaxHealth, Model.MaxHealth, left, Model.Faction, default)));
    }

    /// <summary>
    /// Runs whole frames of 1/60 s. Without the rounding, a product slightly above 6 for .1 s would
    /// run a seventh frame.
    /// </summary>
    static void Step(float seconds)
    {
        for (var frame = 0; frame < MathF.Round(seconds * 60); frame++) Loop.Step(1 / 60f);
    }
}
