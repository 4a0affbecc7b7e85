namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>
/// Explains a gem when the player taps it. Meanwhile all of them stand out from the dark, another tap explains another
/// gem, and a drag closes the tooltip and swaps.
/// </summary>
public sealed class GemTooltipController : Component, INotifyInjection, IClientCommandExecutor,
    ICanBlockBattleCharacterClick, ICanBlockBattleEnemyClick, ICanBlockBattleCharacterHold, ICanBlockBattleEnemyHold
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _player = null!;

    [Setting] CommandContext _sendCommandUpwards = null!;
    [Setting] BattleHighlightController _highlightController = null!;
    [Setting] BattleSceneSetup _battleSceneSetup = null!;
    [Setting] GemGridController _gemGridController = null!;
    [Setting] ManualTargetingController _manualTargetingController = null!;
    [Setting] AbilityTooltipsController _tooltipsController = null!;
    [Setting] GemTooltip _gemTooltip = null!;

    /// <summary>The gem under the finger, until the finger is lifted or does something else.</summary>
    GemController? _lastTouchedGem;

    bool IsUnlocked => _player.IsFeatureUnlocked(FeatureUnlock.GemTooltip);

    public void OnDependencyInjectionCompleted()
    {
        _iocContainer.Inject(_gemTooltip);
        if (!IsUnlocked) return;
        _gemGridController.TouchRegistered += OnGemTouchRegistered;
        _gemGridController.TouchDropped += OnGemTouchDropped;
        _gemGridController.GemDragged += OnGemDragged;
        _gemGridController.SwapDetected += () => CleanLastTouchedGem(immediate: false);
        _highlightController.ExclusionOverlayClicked += OnTooltipBackgroundClicked;
        _battleSceneSetup.InputEnabled += OnInputEnabled;
    }

    public void OnToggleGemInfoTooltip(ShowGemInfoTooltipClientCommand command)
    {
        if (!IsUnlocked) return;
        var gems = _gemGridController.GetAllGemControllers().ToList();
        _gemGridController.EnableSwaps(false);
        _gemGridController.EnableSelectionMode(gems.Select(gem => gem.GridIndex));
        _highlightController.HighlightGems(gems);
        _gemTooltip.Show(command.Gem, command.WorldPos);
    }

    public void OnHideGemInfoTooltip(HideGemTooltipClientCommand command) => TryHideAbilityTooltip();

    /// <summary>True if a gem was being explained. If not, the board lets go of every touch.</summary>
    public bool TryHideAbilityTooltip()
    {
        if (_gemTooltip.IsActive)
        {
            HideGemTooltip();
            return true;
        }
        CleanLastTouchedGem(immediate: true);
        _gemGridController.ClearPendingTouches(notifyTouchEnd: true);
        return false;
    }

    public bool TryBlockCharacterClick(string characterLocalId) => _gemTooltip.IsActive;

    public bool TryBlockEnemyClick(string enemyLocalId) => _gemTooltip.IsActive;

    public bool TryBlockCharacterHold(string characterLocalId) => _gemTooltip.IsActive;

    public bool TryBlockEnemyHold(string enemyLocalId) => _gemTooltip.IsActive;

    void OnGemTouchRegistered(GridIndex index)
    {
        if (_manualTargetingController.IsManualSelectionOngoing || _tooltipsController.AnyAbilityTooltipShown
            || PopupController.IsAnyPopupOpen || Time.Scale == 0 || _gemTooltip.IsHiding) return;
        _lastTouchedGem = _gemGridController.GemControllers.GetTileAt(index);
    }

    void OnGemTouchDropped()
    {
        // The battle is left with a finger on its board.
        if (!IsAlive) return;
        if (Time.Scale == 0) _gemGridController.ClearPendingTouches(notifyTouchEnd: false);
        // A turn or a pause has taken the gem out of the player's hand: that was no tap.
        if (_battleSceneSetup.InputLocked || Time.Scale == 0) CleanLastTouchedGem(immediate: true);
        if (_lastTouchedGem is not { } gem) return;
        if (_gemTooltip.IsActive && _gemTooltip.CurrentGemController == gem)
        {
            _sendCommandUpwards.SendCommand(new HideGemTooltipClientCommand());
            return;
        }
        _sendCommandUpwards.SendCommand(new ShowGemInfoTooltipClientCommand(gem));
        CleanLastTouchedGem(immediate: false);
    }

    void CleanLastTouchedGem(bool immediate)
    {
        _lastTouchedGem?.CleanInitialTouchAndEndTouchAnimation(immediate);
        _lastTouchedGem = null;
    }

    void HideGemTooltip()
    {
        GiveBoardBack();
        _gemGridController.ClearPendingTouches(notifyTouchEnd: false);
        CleanLastTouchedGem(immediate: false);
    }

    /// <summary>A turn begins, whoever has begun it: nothing may cover it.</summary>
    void OnInputEnabled(bool inputEnabled)
    {
        if (!inputEnabled && _gemTooltip.IsActive) GiveBoardBack();
    }

    /// <summary>The finger keeps its gem, which is swapped next.</summary>
    void OnGemDragged()
    {
        if (_gemTooltip.IsActive) GiveBoardBack();
    }

    void GiveBoardBack()
    {
        _gemTooltip.Hide();
        _highlightController.DisableAllHighlights();
        _gemGridController.EnableSwaps(true);
        _gemGridController.DisableSelectionMode();
    }

    /// <summary>A tap on another gem reaches the board and explains that gem.</summary>
    void OnTooltipBackgroundClicked(PointerEvent eventData)
    {
        if (!_gemTooltip.IsActive) return;
        var touched = _gemGridController.TryGetCollider2D(new Vector3(eventData.Position, 0));
        if (touched is null || touched.Get<GemController>() == _gemTooltip.CurrentGemController)
            _sendCommandUpwards.SendCommand(new HideGemTooltipClientCommand());
    }
}
