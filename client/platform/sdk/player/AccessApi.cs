namespace Lumora.Games.Player.Access;

using System.Collections.Concurrent;
using Newtonsoft.Json;

/// <summary>Takes the platform's events from any thread, and hands them to the game on its own, once in each frame.</summary>
public abstract class AccessApi : IAccessApi
{
    readonly ConcurrentQueue<LumoraEvent> _eventQueue = [];

    protected AccessApi(PlatformSdk sdk) => sdk.OnUpdate += DispatchEventsToGameApp;

    public event Action? OnLumoraUIShown;

    public event Action? OnLumoraUIHidden;

    public event Action<PlayerAccessEvent>? OnPlayerAccessChanged;

    public abstract void ShowLumoraAccessButton();

    public abstract void HideLumoraAccessButton();

    public abstract Task<LumoraResult<string>> GetPlayerAuthorizationCode();

    /// <param name="message">As the platform writes it: JSON with the event's id, and its own content as JSON within.</param>
    public void AddLumoraEvent(string message) =>
        _eventQueue.Enqueue(JsonConvert.DeserializeObject<LumoraEvent>(message) ?? throw new FormatException("An event of the platform is empty."));

    /// <summary>One that the game does not know, or that fails, holds up no other.</summary>
    public void DispatchEventsToGameApp()
    {
        while (_eventQueue.TryDequeue(out var happened))
        {
            try
            {
                Dispatch(happened);
            }
            catch (Exception exception)
            {
                Log.Error($"The platform's event {happened.EventId} failed", exception);
            }
        }
    }

    void Dispatch(LumoraEvent happened)
    {
        switch (happened.EventId)
        {
            case EventParser.ON_LUMORA_UI_VISIBLE: OnLumoraUIShown?.Invoke(); break;
            case EventParser.ON_LUMORA_UI_HIDDEN: OnLumoraUIHidden?.Invoke(); break;
            case EventParser.ON_USER_STATE_CHANGE: OnPlayerAccessChanged?.Invoke(EventParser.EventFromString(happened.EventMsg ?? "")); break;
            default: Log.Warning($"The platform tells of \"{happened.EventId}\", which the game does not know."); break;
        }
    }

    sealed record LumoraEvent(string? EventId, string? EventMsg);
}

/// <summary>Reads what the platform says about a change of players.</summary>
public static class EventParser
{
    public const string ON_USER_STATE_CHANGE = "onUserStateChange", ON_LUMORA_UI_VISIBLE = "onLumoraUiVisible", ON_LUMORA_UI_HIDDEN = "onLumoraUiHidden";

    /// <summary>A side without an id stands for nobody.</summary>
    public static PlayerAccessEvent EventFromString(string text)
    {
        var read = JsonConvert.DeserializeObject<PlayerAccessEvent>(text) ?? throw new FormatException("A change of players says nothing.");
        return new(Fix(read.Current), Fix(read.Previous));

        static PlayerAccessInfo? Fix(PlayerAccessInfo? player) => string.IsNullOrEmpty(player?.PlayerId) ? null : player;
    }
}
