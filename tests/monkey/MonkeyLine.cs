namespace Corvel.Monkey;

using Corvel.Service;

/// <summary>The way to a game service, with tunnels on it. The service plays every command too, and tells where device and service went apart.</summary>
sealed class MonkeyLine
{
    /// <summary>To compare whole players takes longer than to play.</summary>
    const int CommandsBetweenComparisons = 20;

    readonly QuietGame _game;
    readonly GameService _service;
    readonly DirectTransport _transport;
    CommandPipeline? _watched;
    double _tunnel;

    public MonkeyLine(QuietGame game)
    {
        _game = game;
        _service = new(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read() };
        _transport = new(_service);
        game.Prepare = () => LineGuest.Invite(_transport);
    }

    public void EnterTunnel(double seconds)
    {
        _tunnel = seconds;
        _transport.IsUnplugged = true;
        _transport.Break();
    }

    /// <returns>What was found in these seconds.</returns>
    public IReadOnlyList<string> Follow(double seconds)
    {
        _tunnel -= seconds;
        if (_tunnel <= 0) _transport.IsUnplugged = false;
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
