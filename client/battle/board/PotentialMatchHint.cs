/*
 * Hints at a random allowed swap once the player has been idle long enough. OnWake ties the idle
 * timer to battle events: model changes, touches and disabled swaps stop it and end a shown hint,
 * while the start of the battle, the end of changes, a dropped touch and enabled swaps restart it.
 * OnUpdate checks the timer and calls EnableMatchHint, which stores the two gems; while they are
 * stored, no other hint is chosen.
 */
namespace Corvel.Battle.Match3;

/// <summary>Shows a possible swap to a player who has not touched the board for a while.</summary>
public sealed class PotentialMatchHint : Component
{
    /// <summary>Nobody waits for the player now.</summary>
    const double Stopped = -1;

    [Setting] BattleSceneSetup _battleSceneSetup = null!;
    [Setting] GemGridController _gemGridController = null!;
    [Setting] float _matchHintWaitDurationSec = 5;
    [Setting] bool _swapHintFeatureEnable = true;

    /// <summary>
    /// Holds Time.Now from the last restart, or Stopped; OnUpdate takes any negative value as
    /// stopped.
    /// </summary>
    double _playerIdleStartTime = Stopped;
    GemController? _hintedTile;
    GemController? _hintedPair;

    bool IsHintShown => _hintedTile is not null || _hintedPair is not null;

    public void EnableMatchHintFeature(bool enabled)
    {
        _swapHintFeatureEnable = enabled;
        RestartIdleTimer();
    }

    public void RestartIdleTimer() => _playerIdleStartTime = Time.Now;

    public void StopIdleTimer()
    {
        DisableMatchHint();
        _playerIdleStartTime = Stopped;
    }

    public void StopHighlightWiggle() => StopIdleTimer();

    public void DisableMatchHint()
    {
        _hintedTile?.EndHint();
        _hintedPair?.EndHint();
        // Forgetting both gems makes IsHintShown false, which lets OnUpdate choose a new hint
        // later.
        _hintedTile = _hintedPair = null;
    }

    public void OnSwapsEnabled(bool enabled)
    {
        if (enabled) RestartIdleTimer();
        else StopIdleTimer();
    }

    /// <summary>The choice is not the battle's business: its own generator stays as it is.</summary>
    public void EnableMatchHint()
    {
        if (IsHintShown) return;
        var swaps = new AllowedPermutationsResolver(_gemGridController.GemGrid, onlyFirst: false, null).AllowedPermutations;
        if (swaps.Count == 0) return;
        var swap = swaps[Chance.Range(0, swaps.Count)];
        _hintedTile = _gemGridController.GemControllers.GetTileAt(swap.Tile);
        _hintedPair = _gemGridController.GemControllers.GetTileAt(swap.Pair);
        _hintedTile?.StartHint();
        _hintedPair?.StartHint();
    }

    protected override void OnWake()
    {
        _battleSceneSetup.BattleInitialized += RestartIdleTimer;
        _battleSceneSetup.ModelChangeStarted += StopIdleTimer;
        _battleSceneSetup.ModelAndViewChangeEnded += RestartIdleTimer;
        _gemGridController.TouchRegistered += _ => StopIdleTimer();
        _gemGridController.TouchDropped += RestartIdleTimer;
        _gemGridController.SwapsEnabled += OnSwapsEnabled;
    }

    protected override void OnUpdate()
    {
        if (!_swapHintFeatureEnable || IsHintShown || _playerIdleStartTime < 0) return;
        // With the default of 5 seconds, a timer restarted at 12 brings the hint at the first
        // update from 17 on.
        if (Time.Now - _playerIdleStartTime >= _matchHintWaitDurationSec) EnableMatchHint();
    }
}
