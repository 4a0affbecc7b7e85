/*
 * Plays fights of the whole installed game to their end and checks that what was won or lost
 * counts exactly once, whatever moment the player leaves. Prepare puts the player before a fight,
 * Fight decides it by weakening one side, and CountSteps and Owned measure progress and
 * possessions before and after. The first test gathers the save of each frame up to the results
 * and starts the game again from each different one. The other two follow what comes after the
 * results: the way back to town, and a hero met on the map.
 */
namespace Corvel.Client.Tests.Battle;

using System.Text;
using Corvel.Model.Adventure;

/// <summary>The window is closed in any frame between the blow that decides a battle and its results.</summary>
public sealed class LastBlowTests : IDisposable
{
    const float Frame = .05f;

    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Asked of the game on each use, so after Quit and Start the properties below reach the
    /// services of the game that runs then.
    /// </summary>
    IocContainer Services => game.Bootstrapper.IocContainer;

    ICommandPipeline Pipeline => Services.GetRequiredSingleton<ICommandPipeline>();

    SaveFolder Saves => Services.GetRequiredSingleton<SaveFolder>();

    [Theory]
    [InlineData(GameplayMode.Story, EndCondition.Victory)]
    [InlineData(GameplayMode.Story, EndCondition.Defeat)]
    [InlineData(GameplayMode.Lab, EndCondition.Victory)]
    [InlineData(GameplayMode.Portal, EndCondition.Victory)]
    [InlineData(GameplayMode.Adventure, EndCondition.Victory)]
    public void BringsOnceWhatTheBattleWasAbout(GameplayMode mode, EndCondition end)
    {
        game.Start().Enter();
        PreparedPlayer.StoryDone.Prepare(Pipeline, game.Player, Pipeline.ContentManager!);
        Prepare(mode, end);
        var mission = game.Player.CurrentMission;
        var rewards = end == EndCondition.Victory ? mission.Rewards!.Entries.ToDictionary(thing => thing.DefinitionId, thing => thing.Amount) : [];
        // Worked out before the fight: a victory adds one step and the rewards, a defeat nothing.
        // Someone who owns 10 of a thing and wins 5 must own 15 after each restart, neither 10 nor
        // 20.
        var expected = (CountSteps(mode) + (end == EndCondition.Victory ? 1 : 0), Write(rewards.Select(reward => (reward.Key, Owned(reward.Key) + reward.Value))));

        Fight(end);
        // Keyed by the text of the saved models, so frames that saved the same content share one
        // entry and cost one restart.
        Dictionary<string, SavedGame> saves = [];
        // The frame is played after the save is read, so the moment right after the deciding blow
        // is tried too.
        for (; !game.State.Contains("Results", StringComparison.Ordinal); game.Play(Frame))
        {
            // Whoever hides the window keeps as much as whoever closes it.
            World.Current.TellAll(AppEvent.Paused);
            World.Current.TellAll(AppEvent.Resumed);
            var save = Saves.ReadAll();
            saves[Encoding.UTF8.GetString(save.Models[""])] = save;
        }
        foreach (var save in saves.Values)
        {
            // Fetched before Quit, because the property goes through the services of the running
            // game.
            var folder = Saves;
            game.Quit();
            folder.Restore(save);
            game.Start().Enter();
            Assert.Equal(expected, (CountSteps(mode), Write(rewards.Keys.Select(thing => (thing, Owned(thing))))));
        }

        // Tuples compare their parts with Equals, which for two sequences would compare
        // references; as text, such as "(Coin, 15)", they compare by content.
        static string Write(IEnumerable<(string Thing, long Amount)> things) => string.Join(' ', things);
    }

    /// <summary>The results lead to the town, where a valve opens the gate when the player says so.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("MissionResultsState")]
    public void ARunThatEndsBeforeOrDuringTheResultsIsNotFollowedByAnother(string endsAt)
    {
        game.Start().Enter();
        PreparedPlayer.StoryDone.Prepare(Pipeline, game.Player, Pipeline.ContentManager!);
        // The same 2 is expected at the end, so a token spent or gained on the way fails the test.
        Pipeline.ExecuteCommand(new TutorialSetItemAmountCommand(game.Player.MainInventory, "PortalToken", 2));
        Prepare(GameplayMode.Portal, EndCondition.Victory);
        Fight(EndCondition.Victory);
        // With an empty name the condition holds at once, and the week passes straight after the
        // fight instead of during the results.
        game.Until(() => endsAt is "" || game.State == endsAt);
        game.Wait(TimeSpan.FromDays(7));
        game.Until(() => game.State == "MissionResultsState");
        game.Play(3);
        game.TouchUntil("Claim", "BrenmoorState");
        game.Play(3);
        Assert.Equal(("BrenmoorState", 2, false), (game.State, Owned("PortalToken"), PopupController.IsAnyPopupOpen));
    }

    [Fact]
    public void WhoeverLeavesBeforeMeetingTheHeroTheyWonMeetsThemOnceOnTheMap()
    {
        game.Start().Enter();
        Prepare(GameplayMode.Story, EndCondition.Victory);
        Fight(EndCondition.Victory);
        game.Until(() => game.State == "MissionResultsState");
        game.Play(3);
        // The hero must not have been shown yet, or quitting here would not be leaving before the
        // meeting.
        Assert.False(PopupController.IsAnyPopupOpen);
        game.Quit();

        game.Start().Enter();
        game.Until(() => PopupController.IsPopupOpen("HeroesWon"));
        var who = World.Find<GachaCardAnimationController>()!.Reward;
        Assert.Equal(("Hero_BramTolliver", 1, true), (who.Item.DefinitionId, who.Item.Level, who.Power > 0));
        game.Quit();

        game.Start().Enter();
        game.Play(3);
        Assert.False(PopupController.IsPopupOpen("HeroesWon"));
        // Nor later, when the mark that says so has ended.
        Assert.Equal((false, 0), (game.Player.CurrentMission.HasHeroesToMeet, game.Player.Seen.Items.Count(item => item.Id == game.Player.CurrentMission.HeroesWonId)));
    }

    long Owned(string thing) => game.Player.MainInventory.GetAmountWithDefinitionId(thing);

    /// <summary>How far the player has come with what is fought for.</summary>
    int CountSteps(GameplayMode mode) => mode switch
    {
        GameplayMode.Story => game.Player.StoryProgressModel.DefaultDifficultyMission,
        GameplayMode.Lab => game.Player.LabProgressModel.GetCurrentFloor("DrusksLaboratory"),
        GameplayMode.Portal => game.Player.Portal!.GetCurrentNode()!.Nodes.Count(node => node.IsMissionCompleted),
        _ => CountStepsOnTheMoor(),
    };

    /// <summary>
    /// Adds up the step index of all nodes of the stage, so one finished step on any node raises
    /// the sum by one: 2, 0 and 1 give 3, then 4. The campaign is reopened first, as a game that
    /// has just started may not have it at hand.
    /// </summary>
    int CountStepsOnTheMoor()
    {
        Await(Services.GetRequiredSingleton<CampaignInitializer>().ReopenAsync());
        return Services.GetRequiredSingleton<ICampaignController>().Campaign.CurrentStage.MapModel.Nodes.Sum(node => node.NodeSteps.CurrentStepIndex);
    }

    void Prepare(GameplayMode mode, EndCondition end)
    {
        // The chapter depends on the end that is wanted: 1 for a victory, 5 for a defeat. The
        // other modes open no story mission.
        if (mode == GameplayMode.Story) game.OpenMission(6, chapter: end == EndCondition.Victory ? 1 : 5);
        NextFight.Prepare(game, mode);
    }

    /// <summary>Those who are to lose can take one blow.</summary>
    void Fight(EndCondition end)
    {
        NextFight.Go(game, "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
        var battle = game.Player.BattleModel!;
        game.Touch("Start");
        // The weakening sits inside the polled condition, so it is repeated while the fight goes
        // on and reaches fighters who join later. Only the living are touched; otherwise the
        // fallen would be given health again.
        game.Until(() =>
        {
            if (end == EndCondition.Defeat) foreach (var hero in battle.BattleTeam.Models.OfType<CharacterBattleModel>().Where(hero => hero.IsAlive)) hero.InitializeHealthAndMana(.001f, 0);
            else foreach (var foe in battle.EnemyGrid.Models.OfType<EnemyBattleModel>().Where(foe => foe.IsAlive)) foe.InitializeHealthAndMana(1, 0);
            return battle.HasBattleEnded;
        });
        // Guards the tests themselves: a fight that ended the other way would make their
        // expectations meaningless.
        Assert.Equal(end, battle.EndResult!.EndCondition);
    }

    /// <summary>
    /// Lets frames pass until the task is done, since blocking on it would stop the thread that
    /// plays them. GetResult then rethrows a failure of the task.
    /// </summary>
    void Await(Task task)
    {
        game.Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }
}
