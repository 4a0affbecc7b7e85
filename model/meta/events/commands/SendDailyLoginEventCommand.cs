/*
 * Records a login under its game day and reports it to the rule broker. Execute refuses a call
 * before NextDailyLoginEvent, and moves that moment on before it enters the event.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player has come today. A day lasts from one daily reset to the next.</summary>
public sealed class SendDailyLoginEventCommand(
    IEventRuleBrokerModel eventBroker, IDailyLoginEventModel loginModel) : ModelCommand
{
    static readonly GameEventEntry[] Entries = [new GameEventEntry(GameEvent.DailyLogin, 1)];

    [JsonProperty("EventBroker")] ModelRef<IEventRuleBrokerModel>? _eventBroker = eventBroker?.ToRef();
    [JsonProperty("LoginModel")] ModelRef<IDailyLoginEventModel>? _loginModel = loginModel?.ToRef();

    public SendDailyLoginEventCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var (logins, config) = (_loginModel.GetRequired("LoginModel"), context.GetConfigProvider());
        var events = _eventBroker.GetRequired("EventBroker");
        var now = context.Time.FromUnixTimeMilliseconds();
        if (now < logins.NextDailyLoginEvent)
            throw new InvalidOperationException(
                $"Tried to send daily login event before we're supposed to: now: {context.Time}, expected login event time: {logins.NextDailyLoginEvent}");

        var resetToday = ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime(config, now.Date.ToUnixTimeMilliseconds());
        // With a reset at 05:00, a login at 03:00 still has today's reset ahead and is booked on
        // the date before; at 06:00 it is booked on today.
        var isStillYesterday = resetToday > now && resetToday.Date == now.Date;
        var next = ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime(config, context.Time);
        logins.AddLoginDateToHistory(isStillYesterday ? now.Date.AddDays(-1) : now.Date);
        // When the computed reset equals the stored one, a day is added; otherwise the moment
        // would not move and the same login could be sent again.
        logins.NextDailyLoginEvent = next == logins.NextDailyLoginEvent ? next.AddDays(1) : next;
        events.EnterGameEventEntries(Entries);
    }
}
