namespace Source.Model.Player;

using Newtonsoft.Json;

/// <summary>Customer support gives back a lost login streak, as if the player had come every day.</summary>
public sealed class SetDailyLoginStreakSupportCommand(PlayerModel player, int loginStreak) : SupportCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty("LoginStreak")] int _loginStreak = loginStreak;

    public SetDailyLoginStreakSupportCommand() : this(null!, 0) { }

    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    public override void Execute(ModelCommandContext context)
    {
        if (_player?.Ref?.LoginModel is not { } logins) return;
        var today = context.Time.FromUnixTimeMilliseconds();
        var nextLogin = ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime(context.GetConfigProvider(), context.Time);
        logins.SetRegularityInDays(_loginStreak, today);
        logins.NextDailyLoginEvent = nextLogin.Date == today.Date ? nextLogin.AddDays(1) : nextLogin;
    }
}
