namespace Corvel.Client.Tests.App.Boot;

using Corvel.Client.Tests.Battle;

/// <summary>Another program, such as one that looks for viruses, has a file to itself that a fight needs.</summary>
public sealed class HeldFileTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame { Prepare = static () => World.Current.Pauses = Pauses.Everywhere }.Unpack().Start();

    public void Dispose() => game.Dispose();

    /// <summary>The first foe of three comes as soon as the file is free.</summary>
    [Theory]
    [InlineData("figures/BramTolliver.xml", 3)]
    [InlineData("enemies/Sparkspitter.svg", 2)]
    public void AFightBeginsWithoutAFigureThatCannotBeRead(string figure, int foesAtFirst)
    {
        game.Enter();
        game.OpenMission(6);
        using (game.Hold($"assets/{figure}"))
        {
            Fight();
            game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
            Assert.Equal(foesAtFirst, CountFoes());
            Assert.Contains(game.Log, line => line.StartsWith("Error", StringComparison.Ordinal) && line.Replace('\\', '/').Contains(figure));
        }
        World.Find<BattleSceneSetup>()!.TryStartAutoBattle();
        game.Until(() => CountFoes() == 3);

        static int CountFoes() => World.Find<CombatEnemyGrid>()!.GetAllEnemies().Count(static foe => foe.Owner.InChildren<Figure>()!.Material!.GetFloat(FigureMaterials.Alpha) > 0);
    }

    [Theory]
    [InlineData("gems/Ember-Normal.svg")]
    [InlineData("battle/board/Board.xml")]
    [InlineData("popups/BattleTransition.xml")]
    public void AFightThatCannotBeSetUpLeadsBackToTheTitlePage(string file)
    {
        game.Enter();
        using (game.Hold($"assets/{file}"))
        {
            var change = Fight();
            game.Until(() => game.State == "MainState");
            Assert.True(change.IsFaulted);
        }
        game.Enter();
        Fight();
        game.Until(() => game.State == "CombatState");
    }

    /// <summary>As the button before a mission does.</summary>
    Task Fight()
    {
        NextFight.Prepare(game, GameplayMode.Story);
        return World.Find<StoryViewController>()!.ChangeStateAsync(new("CombatState", CommandStateChangeType.Route, "MetaState/CombatState"));
    }
}
