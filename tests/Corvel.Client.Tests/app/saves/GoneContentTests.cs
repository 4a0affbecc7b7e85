namespace Corvel.Client.Tests.App.Saves;

using System.Text;
using System.Text.RegularExpressions;
using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;
using Corvel.Model.Adventure;
using Corvel.Model.BulletinBoard;
using Corvel.Model.Story;
using Newtonsoft.Json.Linq;

/// <summary>The next release may take away what a player is in the midst of. They lose that, and nothing else.</summary>
public sealed class GoneContentTests(GoneContentTests.Midst midst) : IClassFixture<GoneContentTests.Midst>, IDisposable
{
    const string Book = "CampaignBread", Diary = "EdiesDiary";

    /// <summary>What has changed, in which document; where the player looks then, and what they find.</summary>
    static readonly OrderedDictionary<string, (string Document, Action<JObject> Change, Func<GoneContentTests, object?> Look, object Found)> Changes = new()
    {
        ["the pay of an errand"] = ("JsonGameData", Without("BulletinBoardRewardDefinition", "Errand_1_Coins"), test => test.FetchPay(), "Hamper_Xp"),
        ["a thing in a letter"] = ("JsonGameData", _ => { }, test => test.ReadLetter(), "Coins"),
        ["quests"] = ("JsonAdventureData", Without("AdventureQuestDefinition", "BreadFog|BreadNeighbours|BreadThief"), test => test.AskForQuests(), "BreadSmall BreadGates of 2"),
        ["relics of the moor"] = ("JsonAdventureData", Without("AdventureRelicDefinition", "GoodScissors|LastBiscuit"), test => test.FightOnTheMoor(), "HonestScales, offered 2"),
        ["relics behind the gate"] = ("JsonPortalData", Without("RelicDefinition", "HarbourCandle"), test => test.FightBehindTheGate(), "offered GoodScissors"),
        ["a land more"] = ("JsonAdventureData", AddLand, test => test.BeginBookAgain(), "PeatRoad ThreeStones LowWater, LeftLuggage"),
        ["the end of a chapter"] = ("JsonStoryData", Without("StoryMissionDefinition", "Chapter2Mission[78]"), test => test.GoOn(), "MissionDetailsState Chapter2Mission6"),
        ["the last chapter"] = ("JsonStoryData", Without("StoryChapterDefinition|StoryMissionDefinition", "Chapter5"), test => test.TellPlaces(), "Chapter4Mission8 won, Chapter2Mission8, Chapter4Mission8 won"),
        ["a diary"] = ("JsonStoryData", Without("DiarySetDefinition|DiaryDefinition", Diary), test => test.LookAtChapters(), "DefaultStoryDifficulty GrigsDiary"),
        ["levels of clothes"] = ("JsonGameData", Without("EquipmentLevelDefinition", "_([4-9]|10)"), test => test.Player.MainInventory.Equipment.Max(piece => piece.Level), 3),
        ["levels of the wireless"] = ("JsonGameData", Without("ResourceGeneratorDefinition", "_([4-9]|10)"), test => test.Player.ResourceGenerator.GetGenerators()[0].Level, 3),
        ["tiers of the club's boss"] = ("JsonGameData", Without("ClubBossProgressionDefinition", "Tier_([89]|10)"), test => test.VisitBoss(), 7),
    };

    readonly InstalledGame game = new();

    public static TheoryData<string> Gone => [.. Changes.Keys];

    PlayerModel Player => game.Player;

    IocContainer Services => game.Bootstrapper.IocContainer;

    ICommandPipeline Pipeline => Services.GetRequiredSingleton<ICommandPipeline>();

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Gone))]
    public void WhoeverIsInTheMidstOfItGoesOn(string what)
    {
        var (document, change, look, found) = Changes[what];
        midst.CopyTo(game.DataFolder);
        var content = JObject.Parse(Encoding.UTF8.GetString(DocumentFolder.Read(Path.Combine(ShippedContent.Folder, document))));
        change(content);
        game.Change(document, content.ToString());
        game.Start().EnterQuietly();
        var seen = look(this);
        game.AssertIsWell();
        Assert.Equal(found, seen);
    }

    static Action<JObject> Without(string tables, string ids) => content =>
    {
        foreach (var table in tables.Split('|'))
        {
            var gone = content[table]!.Where(record => Regex.IsMatch((string)record["Id"]!, $"({ids})")).ToList();
            Assert.NotEmpty(gone);
            gone.ForEach(record => record.Remove());
        }
    };

    static void AddLand(JObject content) => ((JArray)content["AdventureMapDefinition"]!.First(map => (string?)map["Id"] == Book)["StageIds"]!).Add("LowWater");

    string FetchPay()
    {
        Open("BulletinBoardState");
        game.Touch("Collect");
        game.UntilSeen("GenericRewards");
        return Player.Rewards!.Entries.Single().DefinitionId;
    }

    string ReadLetter()
    {
        Open("InboxNewsState");
        return string.Join(' ', World.FindAll<DataContext>().Select(place => place.ViewModelInstance).OfType<InboxViewModel>().First().Rewards.Select(thing => thing.DefinitionId));
    }

    string AskForQuests()
    {
        var book = OpenBook();
        var map = book.CurrentStage.MapModel;
        foreach (var place in map.GetNodesWithUncompletedStepType(NodeStepType.StartQuest).ToList())
        {
            Pipeline.ExecuteCommand(new Script(_ =>
            {
                while (place.NodeSteps.GetCurrentStep()!.NodeStepType != NodeStepType.StartQuest) place.NodeSteps.CompleteCurrentStep();
                map.CurrentTile = map.TileGrid.GetNeighbours(place.Coordinates).First(map.TileGrid.IsWithinMap);
            }));
            Pipeline.ExecuteCommand(new TryStartAdventureQuestCommand(Player.AdventureModel!, book.QuestList, map, Player, place.Coordinates));
        }
        return $"{string.Join(' ', book.QuestList.QuestProgresses.Select(quest => quest.Id))} of {book.QuestList.AvailableQuestCount}";
    }

    string FightOnTheMoor()
    {
        var book = OpenBook();
        Pipeline.ExecuteCommand(new InitializeAdventureBattleCommand(Player, book, book.CurrentStage.MapModel.GetNodesOfType(AdventureNodeType.Battle)[0].Id));
        Pipeline.ExecuteCommand(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        return $"{string.Join(' ', book.RelicStorage.AcquiredRelics.Select(relic => relic.Id.Split('_')[^1]))}, offered {book.RelicStorage.GetRelicsFoundForBag("Bag").Count}";
    }

    string FightBehindTheGate()
    {
        Pipeline.ExecuteCommand(new ContinuePortalCommand(Player));
        while (FindFight() is null) Pipeline.ExecuteCommand(new PassPortalNodeCommand(Player));
        Pipeline.ExecuteCommand(new InitializePortalBattleCommand(Player, Player.CurrentMission, FindFight()!.Id));
        Pipeline.ExecuteCommand(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        var run = Player.Portal!;
        return $"{string.Concat(run.AcquiredRelics.Where(relic => relic.Name == "HarbourCandle").Select(relic => relic.Id + ", "))}offered {string.Join(' ', run.PortalOptions.Select(option => option.RelicData!.Name))}";

        PortalMissionNode? FindFight() => Player.Portal!.GetCurrentNode() is { } stage
            ? stage.Nodes.FirstOrDefault(node => node.NodeType == PortalNodeType.Battle && stage.GetNodeState(node) == MissionStateFlags.Available)
            : null;
    }

    string BeginBookAgain()
    {
        var book = OpenBook();
        Services.GetRequiredSingleton<ICampaignController>().RestartCampaign();
        return $"{string.Join(' ', book.Stages.Select(stage => stage.Id))}, {string.Join(' ', book.HiddenAreasModel.FindAlteredAreas("LowWater").Select(area => area.Id))}";
    }

    string GoOn()
    {
        game.Touch("Play");
        game.Until(() => game.State == "MissionDetailsState");
        return $"{game.State} {Player.CurrentMission.Id}";
    }

    string TellPlaces() =>
        string.Join(", ", Player.StoryProgressModel.ProgressByDifficulty.Values.Select(place => place.CurrentMissionId + (place.ChapterIsCompleted ? " won" : "")));

    string LookAtChapters()
    {
        Open("StoryChapterSelectionState");
        var page = (ChapterSelectionViewModel)World.Find<ChapterSelectionViewController>()!.DataContext!.ViewModelInstance!;
        return string.Join(' ', page.DifficultySelection.Difficulties.Select(difficulty => difficulty.Id));
    }

    int VisitBoss()
    {
        Open("ClubBossState");
        return ((ClubBossViewModel)World.Find<ClubBossViewController>()!.DataContext!.ViewModelInstance!).LinearPathViewModel!.LastSeenTier;
    }

    void Open(string screen)
    {
        Services.GetRequiredSingleton<IStateMachine>().EnterAsync(screen, null);
        game.Until(() => game.State == screen);
        game.Play(3);
    }

    ICampaignProgressModel OpenBook() => Midst.OpenBook(game);

    /// <summary>The save of somebody who has begun everything there is.</summary>
    public sealed class Midst : IDisposable
    {
        readonly InstalledGame game = new();

        public Midst()
        {
            game.Start();
            PlayerDesk.Open().BeginAs(PreparedPlayer.AllOpen);
            game.EnterQuietly();
            var (player, pipeline) = (game.Player, game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>());
            pipeline.ExecuteCommand(new ReachMissionCommand(player, 2, 8, difficulty: Diary));
            pipeline.ExecuteCommand(new ReachMissionCommand(player, 5, 3, difficulty: "GrigsDiary"));
            pipeline.ExecuteCommand(new SetStoryDifficultyCommand(player, Diary));
            var book = OpenBook(game);
            var club = game.Bootstrapper.IocContainer.GetRequiredSingleton<ClubController>().SharedModel!;
            pipeline.ExecuteCommand(new Script(context =>
            {
                var hero = player.MainInventory.Characters.First(hero => hero.Faction == FactionColor.R);
                var errand = new BulletinBoardQuest(new QuestCharacterSelectionRequirements([FactionColor.R], [Rarity.Good]), "Errand_1_Coins", 1, 1, 0);
                errand.TryStartQuest([hero], new Model.Timer(0, 1));
                player.BulletinBoardModel.SetQuestAt(0, errand);
                // The game had such hampers once.
                player.Inbox.Items = [new() { Id = "Old", Title = "", Message = "", Rewards = "ResourceGenerator{Hamper_Buttons(1)};Currency{Coins(5)}" }];
                foreach (var piece in player.MainInventory.Equipment.Cast<InventoryItem>())
                    piece.SetEquipmentLevel(context.GetGameData().GetEquipmentMaxLevel(piece.Rarity), context.GetGameData());
                foreach (var relic in (string[])["GoodScissors", "HonestScales", "LastBiscuit"]) book.RelicStorage.SupportAddRelic("AdventureRelic_" + relic);
                do book.RelicStorage.FindRelicsForBag("Bag");
                while (book.RelicStorage.GetRelicsFoundForBag("Bag").Count(relic => relic.Id is "AdventureRelic_GoodScissors" or "AdventureRelic_LastBiscuit") != 1);
                player.TeamSelection.GetBattleTeam(book.BattleTeamId).AddItem(((InventoryItem)hero).ToRef());
                Offer("HarbourCandle");
                player.Portal!.SelectOption(0, context);
                Offer("HarbourCandle");
                Offer("GoodScissors");
                (club.BossTier, club.ClubBossPoints) = (10, 300);

                void Offer(string relic) => player.Portal!.AddOption(PortalRewardOption.FromRelic(
                    Model.Relic.FromDefinition(context.GetPortalProvider().RelicDefinitions.First(definition => definition.Name == relic))));
            }));
            pipeline.ExecuteCommand(new ResetClubBossCommand(player, club.BossTier, club.ClubBossPoints, bossIsDefeated: true));
            game.Play(1);
            game.Quit();
        }

        public void CopyTo(string folder)
        {
            foreach (var file in Directory.EnumerateFiles(game.DataFolder, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(folder, Path.GetRelativePath(game.DataFolder, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy, overwrite: true);
            }
        }

        public void Dispose() => game.Dispose();

        /// <summary>Which has begun then.</summary>
        public static ICampaignProgressModel OpenBook(InstalledGame game)
        {
            var services = game.Bootstrapper.IocContainer;
            services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("AdventureState"));
            game.Until(() => game.State == "AdventureState");
            var opening = services.GetRequiredSingleton<CampaignInitializer>().InitializePowerGatedCampaign(Book);
            game.Until(() => opening.IsCompleted);
            opening.GetAwaiter().GetResult();
            var book = services.GetRequiredSingleton<ICampaignController>();
            if (!book.Campaign.CampaignStarted) book.StartAdventure();
            return book.Campaign;
        }
    }
}
