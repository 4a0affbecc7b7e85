namespace Corvel.Client.Tests.Battle;

using Corvel.Model.Battle.Ability.Effects;

public sealed class FieldEdgeTests
{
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
            var figure = battle.Foes.LocateEnemy(called.BattleModel.LocalId).Owner.InChildren<Figure>()!.VisibleBounds!.Value;
            Assert.InRange(figure.X, view.X, view.XMax);
            Assert.InRange(figure.XMax, view.X, view.XMax);
        }
    }
}
