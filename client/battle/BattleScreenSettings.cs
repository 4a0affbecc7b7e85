namespace Corvel.Battle;

/// <summary>Keeps the screen awake while a battle plays itself, where the game's configuration allows it.</summary>
public sealed class BattleScreenSettings(IConfigProvider config) : IBattleScreenSettings
{
    readonly bool _modifyingAllowedByConfig = config.TryFindConfig<bool>("AutoBattler.AllowModifyDeviceSleep", out var allowed) && allowed;

    public void SetScreenSleepEnabled(bool isEnabled)
    {
        if (_modifyingAllowedByConfig) Device.KeepsScreenAwake = !isEnabled;
    }

    public void Reset() => SetScreenSleepEnabled(true);
}
