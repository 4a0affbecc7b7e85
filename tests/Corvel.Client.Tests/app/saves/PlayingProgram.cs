namespace Corvel.Client.Tests.App.Saves;

using System.Diagnostics;
using System.Security.Cryptography;

/// <summary>Starts the game, plays it in a great hurry, and writes down what the player has in each frame, until somebody kills it.</summary>
sealed class PlayingProgram(InstalledGame game, Random random, TextWriter notes)
{
    const int FrameMilliseconds = 100;

    readonly JsonSerializer serializer = new();

    public static void Run(string folder, int seed)
    {
        using var game = new InstalledGame(folder);
        using var notes = new StreamWriter(Path.Combine(folder, "notes")) { AutoFlush = true };
        game.Start().Enter();
        Console.WriteLine("at the map");
        new PlayingProgram(game, new Random(seed), notes).Play();
    }

    /// <summary>What tells one state of the player from another, in the game's memory as on the disk.</summary>
    public static string FingerprintOf(byte[] player) => Convert.ToHexString(SHA256.HashData(player));

    void Play()
    {
        var clock = Stopwatch.StartNew();
        for (var frame = 0; ; frame++)
        {
            if (random.Next(3) == 0) Act();
            game.Play(FrameMilliseconds / 1000.0);
            notes.WriteLine($"{frame * FrameMilliseconds} {FingerprintOf(serializer.SerializeWithType(game.Player))}");
            // The disk has no more time than in a real game.
            if (frame * FrameMilliseconds - clock.ElapsedMilliseconds is > 0 and var ahead) Thread.Sleep((int)ahead);
        }
    }

    void Act()
    {
        // Most of what a player does is not followed by a save at once.
        switch (random.Next(40))
        {
            case 0: Fight(); break;
            case < 10: LevelUp(); break;
            case < 20: Summon(); break;
            case < 39: Give("Coins", random.Next(1, 5000)); break;
            default:
                World.Current.TellAll(AppEvent.Paused);
                World.Current.TellAll(AppEvent.Resumed);
                break;
        }
    }

    /// <summary>All of it in one frame: fight, reward and the next mission belong together.</summary>
    void Fight()
    {
        var player = game.Player;
        Pipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
        Pipeline.ExecuteCommand(new InitializeBattleCommand(player, player.CurrentMission, null));
        var battle = (BattleModel)player.BattleModel!;
        Pipeline.ExecuteCommand(new StartBattleCommand(battle));
        var fighter = new AutoBattler(battle, new CommandPlayer(battle, command => Pipeline.ExecuteCommand(command)), new RandomModel(random.Next()), new NullLogger(), default);
        while (fighter.NextMove()) { }
        Pipeline.ExecuteCommand(new BattleEndCommand(player));
        BattleKind.Of(GameplayMode.Story, game.Bootstrapper.IocContainer).Claim(Pipeline);
        Pipeline.SaveModels();
    }

    void Summon()
    {
        var player = game.Player;
        Give("Diamonds", 100);
        Pipeline.ExecuteCommand(new GachaOnePullCommand(
            player.MainInventory, player.GachaModel, player.EventRuleBrokerModel, player.AvailabilityResolver, player, "FriendsAndNeighbours", false));
    }

    void LevelUp()
    {
        var (player, content) = (game.Player, Pipeline.ContentManager!);
        var heroes = player.MainInventory.Characters.Cast<InventoryItem>().ToList();
        var hero = heroes[random.Next(heroes.Count)];
        if (hero.CanLevelUp(content, player.MainInventory, player.CreateCharacterUpgradeProvider(content)) == LevelUpValidationResult.Ok)
            Pipeline.ExecuteCommand(new LevelUpCharacterCommand(player.MainInventory, player, hero, player.EventRuleBrokerModel));
    }

    void Give(string id, long amount) => Pipeline.ExecuteCommand(new Script(context =>
    {
        var item = context.ModelService.Create<InventoryItem>();
        item.InitWithParams(id, context.ContentManager);
        item.TrySetMergeable(true);
        game.Player.MainInventory.Add(item, amount);
    }));

    CommandPipeline Pipeline => game.Bootstrapper.IocContainer.GetSingleton<CommandPipeline>()!;
}
