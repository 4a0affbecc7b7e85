/*
 * Joins the model of one gem to its visuals, its touch animation and its collider. Init prepares
 * it for a cell and is called again whenever the gem is reused or shifted, so it has to undo what
 * an earlier use left behind. Model changes come in through UpdateState, which merges, or
 * SetState, which replaces; the Animate methods then play the matching effect. Touches run from
 * OnTouch to a registered touch, then to a swipe once the finger has moved far enough, and leave
 * as events carrying the current GridIndex.
 */
namespace Corvel.Battle.Match3;

using System.Numerics;

/// <summary>One gem on the screen: what it shows, where it sits, and what a finger does with it.</summary>
public sealed class GemController : Component, IPhysics2DTouchListener
{
    [Inject] IocContainer _iocContainer = null!;

    [Setting] BoxCollider _collider = null!;
    [Setting] GemAnimator _gemAnimator = null!;
    [Setting] GemVisuals _gemVisuals = null!;

    /// <summary>
    /// Where the present touch began; null means that the next OnTouch starts a new one. It stays
    /// set after a swipe, until the touch is dropped or cleaned.
    /// </summary>
    Touch? _initialTouch;

    /// <summary>A swipe from the own cell to a neighbour, which can lie off the board.</summary>
    public event Action<GridIndex, GridIndex>? OnSwapGemsRecognized;

    public event Action<GridIndex>? OnTouchRegistered;

    public event Action? OnTouchDropped;

    public Gem GemModel { get; private set; }

    public GridIndex GridIndex { get; private set; }

    // --- The gem ---

    public void Init(Gem gem, GridIndex index, Vector3 gemSize)
    {
        GemModel = gem;
        // The visuals are a component of their own and need their dependencies before their Init
        // runs.
        _iocContainer.Inject(_gemVisuals);
        _gemVisuals.Init(gem, gemSize);
        _collider.Size = new(gemSize.X, gemSize.Y);
        // Sets the scale back to one at once. A matched gem has shrunk to zero, and would come
        // back from the pool invisible without this.
        _gemAnimator.EndTouch(immediate: true);
        UpdateIndex(index);
    }

    public void UpdateIndex(GridIndex index)
    {
        GridIndex = index;
        Owner.Name = $"GemController-{index}";
    }

    /// <summary>Adds what has happened to this gem; its new looks wait for their animation.</summary>
    public void UpdateState(Gem gem)
    {
        // LocalId is what identifies a gem; merging the state of another would mix two gems in one
        // view.
        if (gem.LocalId != GemModel.LocalId)
            throw new InvalidOperationException($"Cannot update GemController {GemModel.LocalId} state with a new Gem {gem.LocalId}!");
        GemModel = GemModel.MergeWith(gem);
        _gemVisuals.UpdateState(GemModel);
    }

    /// <summary>Shows this gem as it is, whatever was shown before.</summary>
    public void SetState(Gem gem)
    {
        GemModel = gem;
        _gemVisuals.UpdateState(gem);
        _gemVisuals.EnablePassiveVisualsIfNecessary();
    }

    /// <summary>Takes its place, unless it is on its way there.</summary>
    public void ComeToRest(Vector3 place)
    {
        // Scale and rotation are reset along with the place, since a stopped match or hint can
        // leave the gem shrunken or tilted.
        if (Tweens.IsChanging(Owner)) return;
        (Owner.WorldPosition, Owner.LocalScale, Owner.LocalRotation) = (place, Vector3.One, Quaternion.Identity);
    }

    public void AnimateColorChange(string? effectPath) => _gemVisuals.AnimateColorChange(effectPath);

    public void AnimateActivation(string? effectPath) => _gemVisuals.EnableActivatedVisuals(effectPath);

    public Task AnimateAbilityOwnerCreationAsync(FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken) =>
        _gemVisuals.AnimateAbilityOwnerCreationAsync(sourceEntityColor, sourceEntityPosition, cancelToken);

    /// <summary>
    /// With no source entity to take a colour from, the effect uses the faction of the resulting
    /// gem; the empowering and cracking overloads do the same.
    /// </summary>
    public Task AnimateAbilityOwnerCreationAsync(Gem resultingGem, CancellationToken cancelToken) =>
        _gemVisuals.AnimateAbilityOwnerCreationAsync(resultingGem.Faction, cancelToken);

    public Task AnimateEmpoweringAsync(FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken) =>
        _gemVisuals.AnimateEmpoweringAsync(sourceEntityColor, sourceEntityPosition, cancelToken);

    public Task AnimateEmpoweringAsync(Gem resultingGem, CancellationToken cancelToken) =>
        _gemVisuals.AnimateEmpoweringAsync(resultingGem.Faction, cancelToken);

    public Task AnimateCrackingAsync(FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken) =>
        _gemVisuals.AnimateCrackingAsync(sourceEntityColor, sourceEntityPosition, cancelToken);

    public Task AnimateCrackingAsync(Gem resultingGem, CancellationToken cancelToken) =>
        _gemVisuals.AnimateCrackingAsync(resultingGem.Faction, cancelToken);

    public Task AnimateAbilityOwnerMatchReactionAsync(CancellationToken cancelToken) =>
        _gemVisuals.AnimateAbilityOwnerMatchReactionAsync(cancelToken);

    public void SetTransparent(bool transparent) => _gemVisuals.SetTransparent(transparent);

    public void AnimateMatch() => _gemAnimator.StartMatch();

    public void StartHint() => _gemAnimator.StartHint();

    public void EndHint() => _gemAnimator.EndHint();

    // --- The finger ---

    public void EnableInput(bool enable) => _collider.Enabled = enable;

    public void OnTouch(Touch touch)
    {
        // The distance is measured from the start of the touch, not from the last call, so a slow
        // drag adds up to a swipe as well.
        if (_initialTouch is not { } initial) RegisterTouch(touch);
        else if (Vector2.Distance(initial.Position, touch.Position) >= Physics2DTouchInput.SwipeThreshold) SwipeDetected(touch.Position - initial.Position);
    }

    public void OnTouchRemoved() => DropTouch();

    public void DropTouch()
    {
        // Cleans up before the event, so that listeners find the gem already released.
        CleanInitialTouchAndEndTouchAnimation(immediate: false);
        OnTouchDropped?.Invoke();
    }

    /// <summary>Lets go of the gem without telling anybody.</summary>
    public void CleanInitialTouchAndEndTouchAnimation(bool immediate)
    {
        _initialTouch = null;
        _gemAnimator.EndTouch(immediate);
    }

    void RegisterTouch(Touch touch)
    {
        _initialTouch = touch;
        _gemAnimator.StartTouch();
        OnTouchRegistered?.Invoke(GridIndex);
    }

    /// <summary>The screen's y grows upwards, the rows of the board downwards.</summary>
    void SwipeDetected(Vector2 way)
    {
        // The longer axis wins, and a tie counts as vertical. A way of (30, -50) runs downwards:
        // SignOf(-50) is -1, the step is (1, 0), and a gem at row 2, column 3 asks for row 3,
        // column 3.
        var step = MathF.Abs(way.X) > MathF.Abs(way.Y) ? new GridIndex(0, SignOf(way.X)) : new GridIndex(-SignOf(way.Y), 0);
        OnSwapGemsRecognized?.Invoke(GridIndex, GridIndex + step);
    }

    /// <summary>
    /// Zero counts as positive, so a step is one cell long and never stands still.
    /// </summary>
    static int SignOf(float way) => way >= 0 ? 1 : -1;
}
