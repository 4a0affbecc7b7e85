namespace Corvel.Monkey;

using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Corvel.DevTools;
using Corvel.UI.Portal;

/// <summary>Plays one seed. Everything that happens follows from it.</summary>
sealed class MonkeyRun : IDisposable
{
    /// <summary>So many commands show whether two runs of one seed go the same way.</summary>
    public const int Opening = 1000;

    /// <summary>Seconds of play in each step, and between two commands.</summary>
    const float Frame = .1f, CommandInterval = .25f;

    /// <summary>So many commands, with Escape among them, lead away from every screen.</summary>
    const int StuckAfter = 300, LastTries = 10;

    /// <summary>The longest fall of gems is over much earlier.</summary>
    const double StandstillAfter = 60;

    const int MeasureMemoryEach = 1000;
    const long ToleratedGrowth = 60 << 20;

    /// <summary>Each seed so far apart plays over a game service; the others play alone, as all players do today.</summary>
    public const int SeedsBetweenLines = 9;

    /// <summary>One seed in three plays while a festival is on.</summary>
    const int SeedsBetweenFestivals = 3;
    const double DaysUntilFestival = 6;

    readonly QuietGame _game = new(Frame);
    readonly MonkeyLine? _line;
    readonly Random _habits;
    readonly PreparedPlayer _player;
    readonly MonkeyTesterCommandWeightList _manner;
    readonly int _seed;
    readonly string _pictures;
    readonly Dictionary<string, Finding> _findings = [];
    readonly HashSet<string> _states = [], _popups = [], _commandTypes = [];
    readonly IncrementalHash _track = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    /// <summary>Every command with its frame: two of them show where equal seeds went apart.</summary>
    readonly StreamWriter _trackFile;

    readonly List<long> _memory = [];
    readonly List<string> _lastCommands = [];
    readonly Dictionary<string, int> _touches = [];
    readonly ConcurrentQueue<string> _unseen = [];
    readonly CommandWitness _witness;
    readonly Finger _finger;

    RunWindow? _window;

    int _commands;
    int _testers;
    double _seconds, _lastCommand;
    string _screen = "", _openingTrack = "";
    View? _topPopup;
    int _commandsOnScreen;
    int _nextMeasure = MeasureMemoryEach;

    public MonkeyRun(int seed, string pictures)
    {
        (_seed, _pictures, _habits) = (seed, pictures, new(seed));
        // Every second time round nobody has told them anything yet. Each begins with the next one, so that everybody comes to play over the line.
        var round = seed / PreparedPlayer.All.Count;
        _player = PreparedPlayer.All[(seed + round) % PreparedPlayer.All.Count] with { HasReadNews = round % 2 == 0 };
        (_witness, _finger) = (new(_commandTypes), new(_habits));
        _manner = round % 2 == 0 ? MonkeyTesterCommandWeightList.Player : MonkeyTesterCommandWeightList.Fidget;
        _trackFile = new(Path.Combine(pictures, $"{seed}.track"));
        Chance.Seed(seed);
        LocalIds.Restart((ulong)seed);
        Log.Written += Watch;
        if (seed % SeedsBetweenFestivals == 1) _game.Clock.Advance(TimeSpan.FromDays(DaysUntilFestival).TotalSeconds);
        if (seed % SeedsBetweenLines == 0) _line = new(_game);
    }

    /// <summary>From this command on, somebody watches.</summary>
    public int WatchedFrom { get; init; } = int.MaxValue;

    public RunReport Play(int commands)
    {
        try
        {
            Start(_player);
            while (_commands < commands)
            {
                var before = _commands;
                Step();
                if (_commands == before)
                {
                    WatchForStandstill();
                    continue;
                }
                _lastCommand = _seconds;
                FollowHabits();
                WatchScreen();
            }
            WatchMemory();
        }
        catch (Exception exception)
        {
            // Whatever was found before is worth knowing, too.
            Add(Finding.FindPlace(exception.ToString()), exception.Message, exception.ToString());
            TakePictures();
        }
        return new(
            _seed, _player.Name, _manner.Name, _commands, _seconds, Track, _openingTrack, [.. _findings.Values],
            [.. _states.Order()], [.. _popups.Order()], [.. _commandTypes.Order()]);
    }

    public void Dispose()
    {
        Log.Written -= Watch;
        _window?.Dispose();
        _game.Dispose();
        _track.Dispose();
        _trackFile.Dispose();
    }

    string Track => Convert.ToHexStringLower(_track.GetCurrentHash())[..16];

    void Start(PreparedPlayer? player)
    {
        _game.Start(player);
        var place = SceneObject.Create("Tester");
        place.SurviveSceneLoads();
        if (player is null && _line is null) place.Add<SavedPlayerWitness>();
        place.Add<TestRunner>()
            .WithLoggingService(new PlexaLoggingService(nameof(MonkeyRun)))
            .WithTestCase<MonkeyTester>(tester =>
            {
                // Each gets a seed of its own, or it would walk into the same trap again.
                tester.SetSeed(_seed + 1_000_003 * _testers++).WithCommandWeights(_manner).WithCommandInterval(CommandInterval);
                tester.Touches = _touches;
                tester.Chosen += Note;
            })
            .StartTesting();
    }

    void Step()
    {
        _seconds += Frame;
        if (_commands >= WatchedFrom) (_window ??= new()).Show(Frame);
        _finger.Move();
        _game.Step();
        foreach (var fault in _line?.Follow(Frame) ?? []) Add("The game service: " + Finding.FindPlace(fault), fault.Split('\n')[0], fault);
        _witness.Follow(World.Find<Bootstrapper>()?.IocContainer);
        if (_game.State is { Length: > 0 } state) _states.Add(state);
        var popups = Popups.Visible;
        foreach (var popup in popups) _popups.Add(popup.ViewName);
        // Whoever leaves may be back before the next command.
        if (popups.LastOrDefault() != _topPopup) (_topPopup, _commandsOnScreen) = (popups.LastOrDefault(), 0);
        TakePictures();
        MeasureMemory();
    }

    void Note(UserActionInfo action)
    {
        _commands++;
        _commandTypes.Add(action.Command.GetType().Name);
        var line = $"{action.Command.GetType().Name} at {action.Context.GetFullPathInHierarchy()}";
        _track.AppendData(Encoding.UTF8.GetBytes($"{Time.Frame} {line}\n"));
        if (_commands == Opening) _openingTrack = Track;
        _trackFile.WriteLine($"{Time.Frame} {line}");
        _lastCommands.Insert(0, line);
        if (_lastCommands.Count > 10) _lastCommands.RemoveAt(10);
    }

    // --- What players do outside buttons ---

    void FollowHabits()
    {
        // Some tunnels are longer than the game waits.
        if (_line is not null && _habits.Next(200) == 0) _line.EnterTunnel(_habits.Next(1, 50));
        switch (_habits.Next(4000))
        {
            case < 80:
                _game.Bootstrapper.GoBack();
                break;
            case < 90:
                World.Current.TellAll(AppEvent.Paused);
                _game.Clock.Advance(_habits.Next(600));
                World.Current.TellAll(AppEvent.Resumed);
                break;
            case < 94:
                _game.Clock.Advance(TimeSpan.FromHours(1).TotalSeconds);
                break;
            case < 96:
                _game.Clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
                break;
            case < 98 when _line is not null:
                Restart();
                break;
            case < 98:
                // The first start may bring the tasks of a new day; the second has nothing left to change.
                Restart();
                Restart();
                if (World.Find<SavedPlayerWitness>()!.Difference is { } difference)
                    Add("The saved player", difference, "");
                break;
            case < 108:
                // As after a lost line or a change of player; whatever was under way must end with its screen.
                Reload();
                break;
            case < 130 when World.Find<AdventureMapViewControllerComponent>() is { IsIdle: true } map:
                // On foot, hardly anybody would see the far side.
                _game.Services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new CrossLandCommand(_game.Player));
                map.OpenAnew();
                break;
            case >= 3600 and < 3800 when _game.State == "PortalState" && Popups.Visible.Count == 0 && _game.Player.Portal is { IsCompleted: false } run
                && run.AvailableMissionNodeTypes.FirstOrDefault() == PortalNodeType.Battle && World.Find<PortalViewController>() is { IsActing: false } gate:
                // Who means nothing wins few of the fights, and would never see what waits behind them.
                _game.Services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new PassPortalNodeCommand(_game.Player));
                gate.ResumeState();
                break;
            case >= 3800:
                _finger.ComeDown();
                break;
        }
    }

    /// <summary>Closes the window and starts again: the player is still there.</summary>
    void Restart()
    {
        _line?.LeaveTunnel();
        _finger.Forget();
        var services = World.Find<Bootstrapper>()?.IocContainer;
        var (player, saves) = (services?.GetSingleton<PlayerModel>(), services?.GetSingleton<SaveFolder>());
        // In a tunnel no session begins, and nobody has come so far.
        var expected = World.Find<PlayerDesk>()?.Expected;
        _game.Quit();
        if (_line is null && player is not null && saves is not null && SavedPlayerWitness.Compare(saves, player) is { } difference)
            Add("The player at the end", difference, "");
        Start(expected);
        _game.Enter();
    }

    // --- What must not happen ---

    void WatchScreen()
    {
        var screen = $"{_game.State} {string.Join(' ', Popups.Visible.Select(popup => popup.ViewName))}";
        if (screen != _screen || _game.State == "CombatState") (_screen, _commandsOnScreen) = (screen, 0);
        // A page inside a popup has a way back of its own: the last tries follow each other.
        if (++_commandsOnScreen % 100 == 0 || _commandsOnScreen > StuckAfter - LastTries) _game.Bootstrapper.GoBack();
        if (_commandsOnScreen < StuckAfter) return;
        Add($"No way out of {screen}", $"{StuckAfter} commands, with Escape among them, never led away.", "");
        _commandsOnScreen = 0;
        Reload();
    }

    void WatchForStandstill()
    {
        if (_seconds - _lastCommand < StandstillAfter) return;
        Add($"Standstill in {_screen}", $"For {StandstillAfter} seconds there was nothing to do.", "");
        Reload();
        _lastCommand = _seconds;
    }

    /// <summary>On the map, where little of the last battle has a reason to stay.</summary>
    void MeasureMemory()
    {
        if (_commands < _nextMeasure || _game.State != "StoryState" || Popups.Visible.Count > 0) return;
        _nextMeasure += MeasureMemoryEach;
        _memory.Add(GC.GetTotalMemory(forceFullCollection: true));
    }

    void TakePictures()
    {
        while (_unseen.TryDequeue(out var picture))
        {
            using var photograph = Stage.Current.Photograph(540);
            photograph.SavePng(picture);
        }
    }

    /// <summary>The tester goes on meanwhile, and may be in the game before anybody sees the title page.</summary>
    void Reload()
    {
        TakePictures();
        var before = _game.Services;
        _game.Bootstrapper.ReloadGameAsync().Forget();
        try
        {
            _game.Until(() => _game.Services != before && _game.State.Length > 0);
        }
        catch (TimeoutException)
        {
            Restart();
        }
    }

    void WatchMemory()
    {
        if (_memory.Count < 5) return;
        var (first, last) = (_memory.Take(2).Max(), _memory.TakeLast(2).Min());
        if (last - first > ToleratedGrowth)
            Add("The memory", $"It grew from {first >> 20} to {last >> 20} MB: {string.Join(", ", _memory.Select(size => size >> 20))}.", "");
    }

    void Watch(LogLine line)
    {
        if (line.Level < Engine.LogLevel.Error || _line?.IsExpected(line.Text) == true) return;
        Add(line.Text == MonkeyTester.SoftLock ? $"Standstill in {_screen}" : Finding.FindPlace(line.Trace), line.Text, line.Trace);
    }

    void Add(string place, string text, string trace)
    {
        lock (_findings)
        {
            if (_findings.TryGetValue(place, out var known))
            {
                _findings[place] = known with { Times = known.Times + 1 };
                return;
            }
            var picture = Path.Combine(_pictures, $"{_seed}-{_findings.Count + 1}.png");
            _findings[place] = new(place, text, trace, _player.Name, _seed, _commands, [.. _lastCommands], picture);
            _unseen.Enqueue(picture);
        }
    }
}
