/*
 * Shows the matches of one cascade and then takes their gems off the board. The trigger hands a
 * cascade to Init, which copies its cells into fields; PlayAsync lights the matched gems, then the
 * extra ones one by one, then plays the abilities they triggered. The gems stay on the grid all
 * that while, and go only in FinishStep. Effects that must be ended by hand are kept by cell in
 * two dictionaries, which FinishStep and Drop both empty through EndMatchEffects.
 */
namespace Corvel.Battle.Cascade;

/// <summary>Matched gems light up, set off what answers to them, and leave the board.</summary>
public sealed class RemoveGemsStep : TurnStep
{
    /// <summary>However little happens, a match is seen for this long.</summary>
    const float AnimationTimeSec = 0.5f;

    [Inject] BattleAssetManager _battleAssetManager = null!;
    [Inject] BattleVfxManager _battleVfxManager = null!;

    [Setting] GemGridController _gemGridController = null!;
    [Setting] AbilityAnimationQueue _abilityAnimationQueue = null!;
    [Setting] GemShiftAnimator _gemShiftAnimator = null!;

    /// <summary>The number of the cascade is added, so that a chain climbs the scale.</summary>
    [Setting] string _matchAudioEvent = "SFX_GemMatch_Chain";
    /// <summary>
    /// Caps the number put after the event name: with 8, cascade 3 plays tier 3 and cascade 11
    /// plays tier 8.
    /// </summary>
    [Setting] int _matchAudioEventMaxTier = 8;
    [Setting] float _preExtraMatchedGemsDelaySec = 0.2f;
    [Setting] float _betweenExtraMatchedGemsActivationDelaySec = 0.1f;
    [Setting] float _postExtraMatchedGemDelaySec = 0.1f;
    [Setting] float _afterAllExtraMatchedGemDelaySec = 0.1f;
    [Setting] float _preReactionDelaySec = 0.75f;
    [Setting] float _postReactionDelaySec = 0.5f;

    readonly Dictionary<GridIndex, VfxController> _passiveMatchingEffects = [];
    readonly Dictionary<GridIndex, FactionColorVfxController> _extraMatchingEffects = [];
    GridIndex[] _originalMatchedGems = [];
    GridIndex[] _extraMatchedGems = [];
    GridIndex[] _toRemove = [];
    PartialQueueRange _triggeredAbilityQueueRange;

    /// <summary>How many matches of this turn have followed from one another so far.</summary>
    public int CascadeNumber { get; private set; }

    /// <summary>
    /// Overwrites the cells of the previous cascade, so it must run before the step starts and not
    /// while it plays.
    /// </summary>
    public RemoveGemsStep Init(BattleCascade battleCascade)
    {
        var gems = battleCascade.GemCascade;
        // Matches that cross share a cell.
        _originalMatchedGems = [.. gems.OriginalMatchedGemIndices.Distinct()];
        // A cell in both lists counts as original only: originals A, B and extras B, C leave just
        // C. Otherwise B would be lit twice, and its second passive effect would push the first
        // out of the dictionary before it was recycled.
        _extraMatchedGems = [.. gems.ExtraMatchedGemIndices.Distinct().Except(_originalMatchedGems)];
        _toRemove = [.. gems.AllMatchedGemIndices.Distinct()];
        _triggeredAbilityQueueRange = gems.TriggeredAbilities;
        CascadeNumber = battleCascade.CascadeNumber;
        return this;
    }

    /// <summary>
    /// Effects end before their gem is destroyed. Clearing the list makes a later Drop find nothing
    /// to do.
    /// </summary>
    public override void FinishStep(CancellationToken cancelToken)
    {
        foreach (var cell in _toRemove)
        {
            EndMatchEffects(cell);
            _gemGridController.DestroyGemAt(cell);
        }
        _toRemove = [];
    }

    /// <summary>
    /// Ends the effects but destroys no gem; the grid is left as it stands for whoever broke the
    /// step off.
    /// </summary>
    public override void Drop()
    {
        base.Drop();
        foreach (var cell in _toRemove) EndMatchEffects(cell);
        _toRemove = [];
    }

    protected override async Task PlayAsync(CancellationToken cancelToken)
    {
        // The gems of the last cascade may still be on their way.
        await AsyncUtilities.WaitForConditionAsync(() => _gemShiftAnimator.GemShiftDone, cancelToken);
        _gemGridController.AudioManager.Events.Play($"{_matchAudioEvent}{Math.Min(CascadeNumber, _matchAudioEventMaxTier)}");
        // Starts now but is awaited last, so it runs beside the animations and sets a minimum.
        // With two extra gems and the default delays these take 0.2 + 2 × (0.1 + 0.1) + 0.1 = 0.7
        // seconds, and nothing is added.
        var seen = AsyncUtilities.WaitForSecondsAsync(AnimationTimeSec, cancelToken);
        foreach (var cell in _originalMatchedGems) PlayMatchEffects(cell);
        await AnimateExtraMatchedGemsAsync(cancelToken);
        await AnimateTriggeredAbilitiesAsync(cancelToken);
        await seen;
    }

    async Task AnimateExtraMatchedGemsAsync(CancellationToken cancelToken)
    {
        if (_extraMatchedGems.Length == 0) return;
        await AsyncUtilities.WaitForSecondsAsync(_preExtraMatchedGemsDelaySec, cancelToken);
        foreach (var cell in _extraMatchedGems)
        {
            PlayExtraActivation(cell);
            await AsyncUtilities.WaitForSecondsAsync(_betweenExtraMatchedGemsActivationDelaySec, cancelToken);
            PlayMatchEffects(cell);
            await AsyncUtilities.WaitForSecondsAsync(_postExtraMatchedGemDelaySec, cancelToken);
        }
        await AsyncUtilities.WaitForSecondsAsync(_afterAllExtraMatchedGemDelaySec, cancelToken);
    }

    async Task AnimateTriggeredAbilitiesAsync(CancellationToken cancelToken)
    {
        if (_triggeredAbilityQueueRange.Length == 0) return;
        await AsyncUtilities.WaitForSecondsAsync(_preReactionDelaySec, cancelToken);
        await _abilityAnimationQueue.AnimateRangeAsync(_triggeredAbilityQueueRange, includeOutroDelay: true);
        await AsyncUtilities.WaitForSecondsAsync(_postReactionDelaySec, cancelToken);
    }

    void PlayMatchEffects(GridIndex cell)
    {
        var place = _gemGridController.Grid.GetTilePositionWorld(cell);
        var gem = GemAt(cell);
        var activePool = _battleVfxManager.MatchActiveVfxPool;
        var active = activePool.Lease(gem.Owner);
        active.Init(_battleAssetManager.GetGemMatchAnimator(gem.GemModel.Faction));
        // It goes on where the gem was when the gem has gone.
        active.Owner.SetParent(null, keepWorld: true);
        active.Owner.WorldPosition = place;
        // The active effect returns to its pool when its animation ends, so it is not kept by cell
        // as the passive one is.
        active.AnimationEnd += () => activePool.Recycle(active);
        gem.AnimateMatch();

        var passive = _battleVfxManager.MatchPassiveVfxPool.Lease(place);
        passive.Init();
        _passiveMatchingEffects[cell] = passive;
    }

    void PlayExtraActivation(GridIndex cell)
    {
        var gem = GemAt(cell);
        // The effect may finish by itself before the step does, hence the callback.
        _extraMatchingEffects[cell] = _battleVfxManager.SpawnExtraGemActivationVfx(gem.GemModel.Faction, gem.Owner, () => RecycleMatchExtraEffects(cell));
    }

    void EndMatchEffects(GridIndex cell)
    {
        if (_passiveMatchingEffects.Remove(cell, out var effect)) _battleVfxManager.MatchPassiveVfxPool.Recycle(effect);
        RecycleMatchExtraEffects(cell);
    }

    /// <summary>
    /// Reached from the effect's own callback and from EndMatchEffects. Remove succeeds only for
    /// the first of them, so the effect is recycled once.
    /// </summary>
    void RecycleMatchExtraEffects(GridIndex cell)
    {
        if (_extraMatchingEffects.Remove(cell, out var effect)) _battleVfxManager.RecycleGemExtraActivationVfx(effect);
    }

    GemController GemAt(GridIndex cell) => _gemGridController.GemControllers.GetTileAt(cell)!;
}

/// <summary>
/// Keeps the cascade until its turn in the queue comes, because Init fills the one shared step.
/// </summary>
public sealed class RemoveGemsTrigger : ITurnStepTrigger
{
    readonly RemoveGemsStep _controller;
    readonly BattleCascade _battleCascade;

    public RemoveGemsTrigger(RemoveGemsStep controller, BattleCascade battleCascade)
    {
        ArgumentNullException.ThrowIfNull(battleCascade);
        (_controller, _battleCascade) = (controller, battleCascade);
    }

    public ITurnStep TriggerStep() => _controller.Init(_battleCascade);
}
