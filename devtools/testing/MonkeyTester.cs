namespace Corvel.DevTools;

using System.Text;

/// <summary>
/// Plays the game by itself: writes nonsense into every field, then sends one of the commands that the screens offer, as a
/// finger would. The same seed on the same screens does the same again.
/// </summary>
public sealed class MonkeyTester : Component, ITestCase, IMonkeyTester
{
    /// <summary>What the log says when the player is stuck.</summary>
    public const string SoftLock = "Soft lock - no commands available!";

    const int LongestText = 9;

    /// <summary>Who has touched the same thing so often in a row looks what comes of it before the next time.</summary>
    const int Patience = 3;
    const double SecondsOfRest = 2, SecondsOfSearch = 30;

    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    readonly List<IClientCommand> _mostRecentCommands = [];
    readonly List<UserActionInfo> _availableInfos = [];

    /// <summary>By path, as far as they have been looked up.</summary>
    readonly Dictionary<string, double> _commandWeights = [];

    MonkeyTesterCommandWeightList _weights = MonkeyTesterCommandWeightList.Fidget;

    Random _random = new(0);
    MonkeyTesterLogger _logger = null!;
    int _maxRecentCommands = 10;
    float _softLockTimeoutSeconds = 10;
    double? _softLockDetectedAt;
    float _executionIntervalSeconds = 1;
    double _lastExecutionTime;
    string _lastTouch = "";
    int _equalTouches;
    double _lastTouchTime;
    Key _executionKeyCode;
    bool _testing;

    /// <summary>Called after each command, before it is carried out.</summary>
    public event Action<UserActionInfo>? Chosen;

    public int Seed { get; private set; }

    /// <summary>What was done how often, and where. Testers who follow each other may share it.</summary>
    public Dictionary<string, int> Touches { get; set; } = [];

    public bool IsPaused { get; private set; } = true;

    public string Description => "Monkey tester";

    public bool IsDone => !_testing;

    public bool RestartOnErrorState => true;

    // --- Settings ---

    public MonkeyTester WithCommandInterval(float intervalSeconds)
    {
        _executionIntervalSeconds = intervalSeconds;
        return SetPaused(false);
    }

    public MonkeyTester WithSoftLockTimeout(float seconds)
    {
        _softLockTimeoutSeconds = seconds;
        return this;
    }

    /// <param name="key">Sends one command, also while the tester rests.</param>
    public MonkeyTester WithKeypress(Key key)
    {
        _executionKeyCode = key;
        return this;
    }

    public MonkeyTester WithCommandHistorySize(int size)
    {
        _maxRecentCommands = size;
        return this;
    }

    public MonkeyTester WithCommandWeights(MonkeyTesterCommandWeightList weights)
    {
        _weights = weights;
        _commandWeights.Clear();
        return this;
    }

    public MonkeyTester SetSeed(int seed)
    {
        (Seed, _random) = (seed, new(seed));
        _logger.Event("Seed Change", new { seed });
        return this;
    }

    public MonkeyTester SetPaused(bool newState)
    {
        (IsPaused, _lastExecutionTime) = (newState, Time.UnscaledNow);
        return this;
    }

    // --- Life ---

    public void SetupLogging(ILoggingService loggingService) => _logger ??= new(loggingService);

    public void StartTesting()
    {
        _random = new(Seed);
        _testing = true;
        _logger.Event("Start", new { seed = Seed, interval = _executionIntervalSeconds, pauseState = IsPaused });
    }

    public void StopTesting()
    {
        _testing = false;
        _logger.Event("Stop", "Stopping monkey tester");
    }

    public void Cleanup()
    {
    }

    /// <summary>The newest first.</summary>
    public IReadOnlyList<IClientCommand> GetMostRecentCommands() => _mostRecentCommands;

    /// <summary>Everything on the screens that sends commands, whether it can be touched or not.</summary>
    public static List<CommandContext> FindAvailableContexts() => World.FindAll<CommandContext>();

    protected override void OnStart() => Owner.SurviveSceneLoads();

    protected override void OnUpdate()
    {
        if (_executionKeyCode != Key.None && Input.WentUp(_executionKeyCode)) ExecuteRandomCommand();
        if (IsPaused || !_testing || Time.UnscaledNow - _lastExecutionTime <= _executionIntervalSeconds) return;
        _lastExecutionTime = Time.UnscaledNow;
        EnterRandomInput();
        ExecuteRandomCommand();
    }

    protected override void OnDestroyed() => _logger?.Dispose();

    // --- One step ---

    void EnterRandomInput()
    {
        foreach (var field in World.FindAll<InputField>())
        {
            if (field.ReadOnly || field.Owner.InParents<IDeveloperView>() is not null || !UserActionInfo.IsTopmost(field))
                continue;
            var text = DrawText();
            _logger.Event("Enter random input", new { randomInput = text });
            field.Value = text;
        }
    }

    string DrawText()
    {
        var text = new StringBuilder();
        for (var left = _random.Next(LongestText + 1); left > 0; left--) text.Append(Letters[_random.Next(Letters.Length)]);
        return text.ToString();
    }

    void ExecuteRandomCommand()
    {
        var contexts = FindAvailableContexts();
        if (contexts.Count == 0) return;
        _availableInfos.Clear();
        foreach (var context in contexts)
            foreach (var command in context.GetAvailableCommandVariations())
                if (command is not null) _availableInfos.Add(new(command, context));

        var chosen = Choose();
        if (chosen is null)
        {
            WatchForSoftLock();
            return;
        }
        _softLockDetectedAt = null;
        _logger.UserAction(chosen);
        if (!MakeValid(chosen)) return;
        _mostRecentCommands.Insert(0, chosen.Command);
        if (_mostRecentCommands.Count > _maxRecentCommands) _mostRecentCommands.RemoveRange(_maxRecentCommands, _mostRecentCommands.Count - _maxRecentCommands);
        Remember(chosen);
        Chosen?.Invoke(chosen);
        Trigger(chosen);
    }

    /// <summary>Draws by weight. What cannot be touched gives way to the next one that can.</summary>
    UserActionInfo? Choose()
    {
        var equals = _weights.SeeksVariety ? _availableInfos.CountBy(Describe).ToDictionary() : [];
        var weights = _availableInfos.ConvertAll(info => Math.Max(0, GetWeight(info, equals)));
        var left = weights.Sum() * _random.NextDouble();
        foreach (var (info, weight) in _availableInfos.Zip(weights))
        {
            left -= weight;
            if (weight > 0 && left < 0 && info.IsAvailableThroughUi && !IsTiredOf(info)) return info;
        }
        // What is hardly ever drawn may be all there is to touch.
        return Time.UnscaledNow - _lastTouchTime < SecondsOfSearch ? null
            : _availableInfos.Where((info, i) => weights[i] > 0 && info.IsAvailableThroughUi).FirstOrDefault();
    }

    /// <summary>While gems fall, there is often nothing to touch but Pause.</summary>
    bool IsTiredOf(UserActionInfo info) =>
        _equalTouches >= Patience && Time.UnscaledNow - _lastTouchTime < SecondsOfRest && Describe(info) == _lastTouch;

    void Remember(UserActionInfo chosen)
    {
        var touch = Describe(chosen);
        Touches[touch] = Touches.GetValueOrDefault(touch) + 1;
        _equalTouches = touch == _lastTouch ? _equalTouches + 1 : 1;
        (_lastTouch, _lastTouchTime) = (touch, Time.UnscaledNow);
    }

    static string Describe(UserActionInfo info) => $"{info.Command.GetType().Name} at {info.Context.GetFullPathInHierarchy()}";

    /// <summary>A button is less tempting after each touch, and all rows of a list together are one. What the game is played for keeps its weight.</summary>
    double GetWeight(UserActionInfo info, Dictionary<string, int> equals)
    {
        var weight = GetCommandWeight(info.Context);
        if (!_weights.SeeksVariety || weight > 1) return weight;
        var touch = Describe(info);
        return weight / equals[touch] * (Touches.TryGetValue(touch, out var touches) ? 1d / (1 + touches) : _weights.Curiosity);
    }

    double GetCommandWeight(CommandContext context)
    {
        var path = context.GetFullPathInHierarchy();
        if (!_commandWeights.TryGetValue(path, out var weight))
            _commandWeights[path] = weight = _weights.Weights.LastOrDefault(entry => path.StartsWith(entry.CommandContextPath, StringComparison.Ordinal))?.Weight
                ?? context.Owner.Get<MonkeyTesterWeightComponent>()?.Weight ?? 1;
        return weight;
    }

    /// <summary>Covered buttons keep their commands: the player is stuck when nothing at all can be touched, liked or not.</summary>
    void WatchForSoftLock()
    {
        if (_availableInfos.Exists(info => info.IsAvailableThroughUi))
        {
            _softLockDetectedAt = null;
            return;
        }
        _softLockDetectedAt ??= Time.UnscaledNow;
        if (Time.UnscaledNow - _softLockDetectedAt <= _softLockTimeoutSeconds) return;
        _softLockDetectedAt = Time.UnscaledNow;
        Log.Error(SoftLock);
        Log.Info($"The last commands, the newest first: {string.Join(", ", _mostRecentCommands.Select(command => command.GetType().Name))}");
    }

    bool MakeValid(UserActionInfo chosen)
    {
        if (chosen.Command != chosen.Context.CommandInstance || chosen.Command is not IValidatingCommand validating || validating.Validate())
            return true;
        validating.PopulateWithTestData(true);
        chosen.Context.UpdateValidation();
        if (validating.Validate()) return true;
        _logger.Event("Validation Failure", $"Invoking PopulateWithTestData(true) of {validating.GetType().FullName} resulted in failing validation.");
        return false;
    }

    /// <summary>The context's own command is sent by its button, with everything else that the button does.</summary>
    static void Trigger(UserActionInfo chosen)
    {
        if (chosen.Command != chosen.Context.CommandInstance) chosen.Context.SendCommand(chosen.Command);
        else chosen.Context.Owner.InChildren<Button>()?.Click();
    }
}
