namespace Corvel.Battle;

/// <summary>The battle plays itself as long as the player wants.</summary>
public sealed partial class BattleSceneSetup
{
    AutoBattleViewController? _autoBattler;

    bool IsAutoBattlerEnabled => _autoBattler is { Paused: false };

    public bool TryStartAutoBattle()
    {
        if (!_playerModel.IsFeatureUnlocked(FeatureUnlock.AutoBattler))
        {
            _logger.Warn(() => "Tried to start auto-battler, but the feature is locked!");
            return false;
        }
        if (_autoBattler is null) StartAutoBattle();
        else _autoBattler.Paused = false;
        AutoBattlerEnabled?.Invoke(true);
        InputLocked = true;
        return true;
    }

    public bool TryPauseAutoBattle()
    {
        if (!_playerModel.IsFeatureUnlocked(FeatureUnlock.AutoBattler))
        {
            _logger.Warn(() => "Tried to pause auto-battler, but the feature is locked!");
            return false;
        }
        if (_autoBattler is null)
        {
            _logger.Warn(() => "Tried to pause auto-battler, but auto-battler has't been started yet!");
            return false;
        }
        _battleScreenSettings!.SetScreenSleepEnabled(false);
        _autoBattler.Paused = true;
        AutoBattlerEnabled?.Invoke(false);
        TryUnlockInput();
        return true;
    }

    public AutoBattlerSettings GetAutoBattlerSettings() => AutoBattlerSettings.Read(Config);

    void StartAutoBattle()
    {
        _battleScreenSettings!.SetScreenSleepEnabled(false);
        var delay = Config.GetConfig<long>("AutoBattler.InputDelayMilliseconds");
        var settings = GetAutoBattlerSettings();
        var autoBattler = Owner.Add<AutoBattleViewController>();
        autoBattler.Initialize(_battleModel!, this, _gemGridController, _hud.BattleTeamHud, _logger, settings, delay / 1000f);
        _autoBattler = autoBattler;
    }
}
