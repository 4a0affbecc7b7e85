/*
 * Drives the installed game through touches and waits until states, popups or turns arrive. The
 * constructor brings each test to an unlocked battle by way of the main and story states, and
 * Dispose shuts the game down again. The tests then cover the pause menu, the glossary, the purse
 * after a victory and the automatic battle. Since the game runs only while Play or Until advances
 * it, each touch is followed by one of them before its effect is checked.
 */
namespace Corvel.Client.Tests.Battle;

/// <summary>The way into a battle, its buttons and the way out, in the whole game. Five missions are won, so that a team may fight on its own.</summary>
public sealed class CombatScreenTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public CombatScreenTests()
    {
        game.Until(() => game.State == "MainState");
        game.Play(1);
        game.Touch("Play");
        game.Until(() => game.State == "StoryState");
        var services = game.Bootstrapper.IocContainer;
        var (pipeline, player) = (services.GetRequiredSingleton<ICommandPipeline>(), game.Player);
        // Progress is written inside a command, because the story provider comes from the context
        // that the pipeline hands to the script.
        pipeline.ExecuteCommand(new Script(context =>
        {
            for (var mission = 1; mission <= 5; mission++)
                player.StoryProgressModel.UpdateStoryProgress(
                    1, mission, context.GetStoryProvider(), player.AvailabilityResolver, player.GetRequiredSingleton<IDiaryAvailabilityResolver>());
        }));
        // The current mission is read from the player here, after the script was executed, and has
        // to be set up before the route enters CombatState.
        pipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
        services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("CombatState"));
        // The state's name alone is not enough: the battle scene must also exist and accept input,
        // or the first touch of a test could come too early.
        game.Until(() => game.State == "CombatState" && World.Find<BattleSceneSetup>() is { InputLocked: false });
    }

    /// <summary>
    /// Looked up at each use, so it holds no stale scene, but it may be used only while a battle is
    /// on the screen.
    /// </summary>
    static BattleSceneSetup Battle => World.Find<BattleSceneSetup>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThePauseMenuStopsTimeUntilItIsClosedAndLetsThePlayerRun()
    {
        game.Touch("Pause");
        game.Play(0.5);
        Assert.True(PopupController.IsPopupOpen("PauseMenu"));
        Assert.Equal(0, Time.Scale);
        game.Touch("Continue");
        game.Play(0.5);
        Assert.Equal(1, Time.Scale);

        game.Touch("Pause");
        game.Play(0.5);
        game.Touch("Flee");
        game.Until(() => game.State == "MissionResultsState");
        game.Play(1);
        // Fleeing begins while time stands still, so this checks that the stopped clock is not
        // carried over into the results.
        Assert.Equal(1, Time.Scale);
        Assert.Null(World.Find<BattleSceneSetup>());
        Assert.DoesNotContain(Views.Visible, view => view.ViewName == "Combat");
        game.AssertIsWell();
    }

    /// <summary>In French two of them begin with an accent.</summary>
    [Fact]
    public void TheGlossaryUnfoldsOneSectionAtATimeAndListsTheSignsByTitle()
    {
        var texts = game.Bootstrapper.IocContainer.GetRequiredSingleton<ILocalizationProvider>();
        texts.ChangeLanguageAsync("fr-FR");
        game.Until(() => texts.GetCurrentLanguage() == "fr-FR");
        game.Touch("Glossary");
        game.Until(() => PopupController.IsPopupOpen("BattleGlossary"));
        game.Play(.5);
        Assert.Equal(["Crafts"], Unfolded());
        Fold("Signs");
        Assert.Equal(["Signs"], Unfolded());
        var (left, right) = (Titles("Left").ToList(), Titles("Right").ToList());
        // Reads the two columns row by row, left before right: place 4 is left[2], place 5 is
        // right[2]. That works only if both are equally long or the left has one more; otherwise
        // an index runs out of range.
        var signs = Enumerable.Range(0, left.Count + right.Count).Select(place => (place % 2 == 0 ? left : right)[place / 2]).ToList();
        // Distinct titles are counted against the enum, so a missing sign fails, and so do two
        // signs that share a title.
        Assert.Equal(Enum.GetValues<TemporaryEffectId>().Length, signs.Distinct().Count());
        // Characters sort by their code, which would put 'É' behind 'Z'. Replacing the accented
        // initials lets the plain order below stand for the alphabetical one.
        var initials = string.Concat(signs.Select(sign => sign[0])).Replace('À', 'A').Replace('É', 'E');
        Assert.Equal(string.Concat(initials.Order()), initials);
        Fold("Signs");
        Assert.Empty(Unfolded());
        game.Touch("Close");
        game.Until(() => !PopupController.IsPopupOpen("BattleGlossary"));
        game.AssertIsWell();

        void Fold(string section)
        {
            World.FindAll<GlossarySection>().Single(found => found.Owner.Name == section).Owner.InChildren<Button>()!.Click();
            game.Play(.2);
        }

        // A section counts as unfolded when its child "Body" is active together with everything
        // above it.
        static IEnumerable<string> Unfolded() => World.FindAll<GlossarySection>().Where(section => section.Owner.Children.Any(child => child is { Name: "Body", ActiveInTree: true })).Select(section => section.Owner.Name);
        static IEnumerable<string> Titles(string column) => World.Find<GlossaryTemporaryEffectsSection>()!.Owner.AllInChildren<DataContext>().Where(context => context.Owner.Parent!.Name == column).Select(context => ((GlossaryTemporaryEffectInfoViewModel)context.ViewModelInstance!).Title);
    }

    [Fact]
    public void ThePurseCountsWhatWasWonAsSoonAsItIsInSight()
    {
        var before = ShownCoins();
        // Ends the battle by command, so that the test depends on no fight, and the normal way to
        // the results follows.
        World.Find<TurnOperationsClient>()!.EndBattle(new EndBattleCommand(game.Player, EndCondition.Victory));
        game.Until(() => game.State == "MissionResultsState");
        game.Touch("Claim");
        game.Touch("Collect");

        var shown = new List<string>();
        // The first look is taken before any time passes after the last touch, so it must still
        // show the old sum. The fifty looks span five seconds, in which the count has to reach the
        // new one.
        for (var look = 0; look < 50; look++)
        {
            shown.Add(ShownCoins());
            game.Play(.1);
        }
        Assert.Equal("StoryState", game.State);
        Assert.Equal((before, GroupedNumber.Write(game.Player.MainInventory.GetAmountWithDefinitionId("Coins"))), (shown[0], shown[^1]));
        // More than four different values mean that the number climbs in view instead of jumping
        // from the old sum to the new.
        Assert.True(shown.Distinct().Count() > 4, string.Join(", ", shown.Distinct()));

        static string ShownCoins() => ResourcesHudViewController.OnScreen!.Owner.Find("Purses/Coins/Amount")!.Get<Text>()!.Value;
    }

    /// <summary>The second tap takes the battle back into the player's hands once the present turn is over.</summary>
    [Fact]
    public void TheTeamFightsOnItsOwnFromOneTapToTheNext()
    {
        var turns = game.Player.BattleModel!.TurnOperationOrder;
        game.Touch("Start");
        game.Until(() => turns.TurnCount >= 2);
        game.Touch("Stop");
        // The tap lets the present turn finish, so the count is taken only once input is free;
        // five quiet seconds then prove that no further turn starts.
        game.Until(() => !Battle.InputLocked);
        var turn = turns.TurnCount;
        game.Play(5);
        Assert.Equal(turn, turns.TurnCount);
        game.AssertIsWell();
    }

    [Fact]
    public void TheTeamWaitsWhileThePlayerReads()
    {
        var turns = game.Player.BattleModel!.TurnOperationOrder;
        game.Touch("Start");
        game.Until(() => turns.TurnCount >= 2 && !Battle.ModelChangeOngoing);
        game.Touch("Glossary");
        game.Until(() => PopupController.IsPopupOpen("BattleGlossary"));
        // A turn may already have begun when the glossary opens. It is allowed to end before the
        // count is taken.
        game.Until(() => !Battle.ModelChangeOngoing);
        var turn = turns.TurnCount;
        game.Play(5);
        Assert.Equal(turn, turns.TurnCount);
        game.Touch("Close");
        // Closing the glossary lets the team go on. The battle may also end with that very turn,
        // and then the model is gone, which counts as well.
        game.Until(() => turns.TurnCount > turn || game.Player.BattleModel is null);
    }
}
