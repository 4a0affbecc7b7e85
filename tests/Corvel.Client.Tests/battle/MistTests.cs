/*
 * Checks that enemies carry the mist effect in a portal battle and not in a story battle, and that
 * in both they and their hats end up fully opaque.
 */
namespace Corvel.Client.Tests.Battle;

public sealed class MistTests
{
    [Theory]
    [InlineData(GameplayMode.Story, false)]
    [InlineData(GameplayMode.Portal, true)]
    public void FoesBehindTheGateStandInMistAndAreAllThere(GameplayMode mode, bool isInMist)
    {
        using var battle = new PlayedBattle("Chapter1Mission3");
        // Has to come between the constructor, which sets every mission up as a story mission, and
        // Start.
        battle.Player.CurrentMission.GameplayMode = mode;
        battle.Start();
        // Chance may have left all of them without a hat.
        foreach (var variation in battle.Foes.GetAllEnemies().SelectMany(foe => foe.Owner.AllInChildren<VariationController>()).SelectMany(foe => foe.VariationSets))
            variation.Sets[^1].Show(true);
        // The opacity is compared with exactly 1, so whatever fades in must have finished by now.
        battle.Play(.7);

        Assert.All(battle.Foes.GetAllEnemies(), foe =>
        {
            Assert.Equal(isInMist, foe.Owner.InChildren<HollowedEnemyEffectsController>() is not null);
            Assert.Equal(1, foe.Owner.InChildren<Figure>()!.Material!.GetFloat("_Alpha"));
        });
        var hats = battle.Foes.GetAllEnemies().SelectMany(foe => foe.Owner.AllInChildren<MaterialHueVariationController>()).ToList();
        // Assert.All passes on an empty list, so without this line a battle with no hats would
        // prove nothing.
        Assert.NotEmpty(hats);
        Assert.All(hats, hat => Assert.Equal(1, hat.Get<SpriteRenderer>()!.Material!.GetFloat("_Alpha")));
    }
}
