namespace Corvel.Client.Tests.Screens;

using Corvel.Assets;
using Corvel.Client.Tests.App;
using Corvel.Client.Tests.Battle;
using Corvel.Engine;
using Corvel.Localization;
using Corvel.Model;
using Corvel.Model.Battle;
using Corvel.Model.Story;
using Corvel.UI;
using Corvel.UI.BrenmoorHero;
using Corvel.UI.Character;
using Corvel.UI.Missions;
using Corvel.UI.Story;
using Corvel.UI.TeamSelection;
using Corvel.Tests;
using Orlend.Sdk.Globalization;
using Orlend.Sdk.ModelFramework;
using Orlend.Sdk.Pipeline;

/// <summary>A new player on the road through the first chapter, with the game's own content and screens.</summary>
public sealed class StoryRoadTests : IDisposable
{
    readonly ScreenWorld screens = new("Story", "MissionDetails", "TeamSelection", "MissionResults", "ResourcesHud", "Bottom");
    readonly PlayerModel player;

    public StoryRoadTests()
    {
        player = screens.Join();
        var content = screens.Services.GetSingleton<CommandPipeline>()!.ContentManager!;
        var texts = ShippedTexts.Provide(ShippedContent.GetTexts(ShippedContent.Load()));
        screens.Services
            .RegisterSingleton(texts).RegisterSingleton<ILocalizationProvider>(texts, allowOverWrite: true)
            .RegisterSingleton(content.GetStoryProvider()).RegisterSingleton(content.GetGameData()).RegisterSingleton(player.StoryProgressModel)
            .RegisterSingleton<IClientCommandFilter>(new CompoundClientCommandFilter());
        screens.Services.Inject(texts);
        ScreenWorld.Run(new AddressableResourceServiceInitializationStrategy(null, screens.Services).ExecuteStrategyAsync(screens.Log, CancellationToken.None));
        var heroes = new BrenmoorHeroManager();
        screens.Services.Inject(heroes);
        screens.Services.RegisterSingleton<ICharacterLevelResolver>(heroes, allowOverWrite: true);
        screens.Services.Inject(screens.Services.GetSingleton<CommonBindingFunctions>()!);
        var diaries = new DiaryInitializationStrategy();
        screens.Services.Inject(diaries);
        ScreenWorld.Run(diaries.ExecuteStrategyAsync(screens.Log, CancellationToken.None));
        screens.Started().GoTo("MetaState", "StoryState");
        Step(4);
    }

    public void Dispose() => screens.Dispose();

    [Fact]
    public void FromTheMapToTheBattleAndBack()
    {
        Assert.Equal("Current Uncompleted Uncompleted", NodeStates());

        Tap("Play");
        Assert.Equal("MissionDetailsState StoryState MetaState", screens.Stack);
        Tap("Next");
        Assert.Equal("TeamSelectionState MissionDetailsState StoryState MetaState", screens.Stack);
        Tap("Fight");
        Assert.Equal("CombatState MetaState", screens.Stack);

        Win();
        screens.GoTo("MetaState", "StoryState", "MissionResultsState");
        Step(2);
        Tap("Claim");
        Assert.Equal("StoryState MetaState", screens.Stack);
        Step(5);
        Assert.Equal("Completed Current Uncompleted", NodeStates());
        Assert.Empty(screens.Log.Errors);
    }

    void Win() => screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Script(_ => player.CurrentMission.Result = new EndResult(EndCondition.Victory)));

    static string NodeStates() => string.Join(' ', ((StoryViewModel)ScreenWorld.Controller<StoryViewController>("Story").DataContext!.ViewModelInstance!)
        .ChapterMissions.Reverse().Take(3).Select(mission => mission.MissionState));

    static void Tap(string button)
    {
        World.FindObject(button)!.Get<CommandContext>()!.SendCommand();
        Step(2);
    }

    static void Step(float seconds)
    {
        for (var time = 0f; time < seconds; time += .05f) Loop.Step(.05f);
    }

    sealed class Script(Action<ModelCommandContext> script) : ModelCommand
    {
        public override void Execute(ModelCommandContext context) => script(context);
    }
}
