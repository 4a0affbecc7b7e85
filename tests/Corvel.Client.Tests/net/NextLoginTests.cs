namespace Corvel.Client.Tests.Net;

using Corvel.Client.Tests.App.Boot;
using Corvel.Client.Tests.Battle;
using Corvel.DevTools;

/// <summary>Device and service give out the ids of new things each for itself, and read what was saved at moments of their own.</summary>
public sealed class NextLoginTests : IDisposable
{
    readonly InstalledGame game = new();
    readonly GameService service;

    public NextLoginTests()
    {
        service = new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read(), StateOf = Neighbour.StateOf };
        game.Line = new DirectTransport(service);
    }

    public void Dispose() => game.Dispose();

    IocContainer Services => game.Bootstrapper.IocContainer;

    CommandPipeline Pipeline => Services.GetRequiredSingleton<CommandPipeline>();

    ClubController Clubs => Services.GetRequiredSingleton<ClubController>();

    PlayerModel Player => game.Player;

    [Fact]
    public void WhoeverComesAgainGoesOnAlikeOnDeviceAndService()
    {
        Open();
        PreparedPlayer.AllOpen.Prepare(Pipeline, Player, Pipeline.ContentManager!);
        var founding = Clubs.CreateClubAsync(Player, true, "Lamplighters", "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
        game.Until(() => founding.IsCompleted);
        var agnes = new Neighbour(service, (ManualClock)game.Clock);
        agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, Clubs.SharedModelId));
        agnes.CallBoss();

        for (var visit = 0; visit < 2; visit++)
        {
            agnes.PrepareFight();
            agnes.Fight();
            NextFight.Prepare(game, GameplayMode.Adventure);
            Fight();
            SendOutErrand();
            Promote();
            // Nobody fights this one: all that it would bring stands there.
            Run(new InitializeLabBattleCommand(Player, "DrusksLaboratory"));
            agnes.Quit();
            game.Quit();

            Open();
            game.Until(() => Clubs.SharedModel is not null);
            agnes = new(service, (ManualClock)game.Clock, agnes);
            agnes.Await(agnes.Clubs.LoadClubAsync(agnes.Player));
        }
        game.Play(1);
        Assert.Empty(service.Faults);
        Assert.Equal((2, 2), (Clubs.SharedModel!.Boss!.Log.Count, Player.BulletinBoardModel.Quests.Count(errand => errand is { QuestState: QuestState.Active })));
    }

    void Open()
    {
        game.Start().Enter();
        Pipeline.AddFilter(new StateWitness(service, Pipeline));
    }

    void Run(IModelCommand command) => Pipeline.ExecuteCommand(command);

    void Fight()
    {
        Run(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        var battle = Player.BattleModel!;
        Run(new StartBattleCommand(battle));
        var fighter = new AutoBattler(battle, new CommandPlayer(battle, Run), new RandomModel(1), new NullLogger(), default);
        while (fighter.NextMove()) game.Play(.05);
        Run(new BattleEndCommand(Player));
        Assert.Equal(EndCondition.Victory, Player.CurrentMission.ResultState);
        Run(new ClaimCurrentMissionRewardsCommand(Player.CurrentMission, Player.MainInventory));
    }

    void SendOutErrand()
    {
        var board = Player.BulletinBoardModel;
        Run(new RefreshBulletinBoardCommand(board, Player.MainInventory));
        var (place, errand) = board.Quests.Index().First(quest => quest.Item is { QuestState: QuestState.Inactive });
        var free = Player.MainInventory.Characters.Where(hero => board.AreCharactersAvailable([hero])).OrderByDescending(hero => hero.Rarity).ToList();
        var team = errand!.Requirements.Factions.CountBy(craft => craft).SelectMany(asked => free.Where(hero => hero.Faction == asked.Key).Take(asked.Value));
        Run(new DispatchQuestCommand(board, Player.EventRuleBrokerModel, place, [.. team]));
    }

    void Promote()
    {
        Assert.True(Player.GetRequiredSingleton<IAutoPromotionManager>().TryCreatePromotions(out var steps, _ => true));
        Run(new RarityUpCharacterModelCommand(Player, [(RarityUpStep)steps.First()]));
    }
}
