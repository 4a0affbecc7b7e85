namespace Corvel.Client.Tests.Battle;

using Corvel.Model.Battle.Ability.Effects;

public sealed class FieldEdgeTests
{
    /// <summary>Whoever stands right at the edge may miss it by what such numbers cannot tell apart: far less than a pixel.</summary>
    const float Hair = .001f;

    /// <summary>Figures are wider than their cells, and whoever is called may get the outermost ones.</summary>
    [Fact]
    public void WhoeverStandsAtTheEdgeOfTheFieldIsSeenWhole()
    {
        using var battle = new PlayedBattle("Chapter1Mission1").Start();
        var kinds = battle.Services.GetRequiredSingleton<IEnemyProvider>();
        var view = battle.Services.GetRequiredSingleton<OrthoCameraScaler>().WorldBounds!.Bounds;
        foreach (var (id, column) in (ReadOnlySpan<(string, int)>)[("Enemy_Cinderling", 0), ("Enemy_Kilnback", 10)])
        {
            var instance = SummonEnemyHelper.CreateInstance(kinds.GetDefinition(id), new GridIndex(0, column), 1, Rarity.Good, isObjective: false, 2, kinds);
            var called = ((IReadWriteEnemyGrid)battle.Model.EnemyGrid).SummonEnemy(instance);
            battle.Await(battle.Foes.SpawnEnemyAsync(called.BattleModel, called.BattleModelState, default));
            battle.Play(.5);
            var foe = battle.Foes.LocateEnemy(called.BattleModel.LocalId);
            Check();
            // It grows and leaps; then the blow shakes the picture.
            foe.AnimateAbilityStartAsync(isActivatedAbility: false, default).Forget();
            for (var time = 0f; time < .4; time += .05f)
            {
                battle.Play(.05);
                Check(shake: .15f);
            }

            void Check(float shake = 0)
            {
                var figure = foe.Owner.InChildren<Figure>()!.VisibleBounds!.Value;
                Assert.InRange(figure.X, view.X - shake - Hair, view.XMax);
                Assert.InRange(figure.XMax, view.X, view.XMax + shake + Hair);
            }
        }
    }
}
