namespace Corvel.Monkey;

using System.Text;
using System.Text.RegularExpressions;
using Corvel.Service;

/// <summary>The way to a game service, with tunnels on it. The service plays every command too, and tells where device and service went apart.</summary>
sealed partial class MonkeyLine
{
    /// <summary>Seconds in which a game that was cut off is on its feet again.</summary>
    const double Recovery = 15;

    /// <summary>To compare whole players takes longer than to play.</summary>
    const int CommandsBetweenComparisons = 5;

    static readonly JsonSerializer Format = new();

    readonly QuietGame _game;
    readonly GameService _service;
    readonly DirectTransport _transport;
    CommandPipeline? _watched;
    double _tunnel;

    public MonkeyLine(QuietGame game)
    {
        _game = game;
        _service = new(new Game(disableAnalytics: true), Format, game.Clock) { Documents = ShippedDocuments.Read(), StateOf = StateOf };
        _transport = new(_service);
        game.Prepare = () => LineGuest.Invite(_transport);
    }

    /// <summary>Those who fight have ids that each copy of the game makes for itself, and what happens in a club reaches the device a moment later.</summary>
    static byte[] StateOf(GameManager game) => Encoding.UTF8.GetBytes(OwnOrLate().Replace(Encoding.UTF8.GetString(Format.SerializeWithType(game.Primary)), ""));

    [GeneratedRegex("ExecutedSharedCommand\":{[^}]*}|-[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}")]
    private static partial Regex OwnOrLate();

    public void LeaveTunnel()
    {
        _tunnel = Math.Min(_tunnel, 0);
        _transport.IsUnplugged = false;
    }

    public void EnterTunnel(double seconds)
    {
        _tunnel = seconds;
        _transport.IsUnplugged = true;
        _transport.Break();
    }

    /// <summary>In a tunnel there may be nothing to do, and in the longest the game gives up and says so.</summary>
    public bool IsExpected(string text) => text.Contains("Connection timeout", StringComparison.Ordinal) || (_tunnel > -Recovery && text == Corvel.DevTools.MonkeyTester.SoftLock);

    /// <returns>What was found in these seconds.</returns>
    public IReadOnlyList<string> Follow(double seconds)
    {
        _tunnel -= seconds;
        if (_tunnel <= 0) LeaveTunnel();
        if (_game.Services.GetSingleton<CommandPipeline>() is { GameManager: not null } pipeline && pipeline != _watched)
            (_watched = pipeline).AddFilter(new StateWitness(_service, pipeline, CommandsBetweenComparisons));
        _transport.Sent.Clear();
        _transport.Received.Clear();
        if (_service.Faults.Count == 0) return [];
        List<string> faults = [.. _service.Faults];
        _service.Faults.Clear();
        return faults;
    }
}
