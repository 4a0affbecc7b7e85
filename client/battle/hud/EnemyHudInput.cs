namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>The area above an enemy that answers to taps and holds.</summary>
public sealed class EnemyHudInput : Component, IPointerDown, IPointerClick, IPointerExit
{
    [Setting] float _holdSec = 0.3f;
    [Setting] Rectangle _interactableArea = null!;
    [Setting] Canvas _canvas = null!;

    /// <summary>The area reaches over the enemy's head, which is larger than its cells.</summary>
    [Setting] float _interactableAreaHeightMultiplier = 2;
    [Setting] float _interactableAreaBufferSidePixels = 5;
    [Setting] float _interactableAreaBufferTopPixels = 5;
    PressTracker? _press;
    Action? _clickRegisteredCallback, _holdRegisteredCallback;
    string _originalSortingLayer = SortingLayers.Default;
    int _originalSortingOrder;

    public event Action? Touched;

    /// <summary>Takes its place in the order of drawing from here alone.</summary>
    public Canvas Canvas => _canvas;

    PressTracker Press => _press ??= new(_holdSec);

    public void Init(Action clicked, Action holdRegistered, float enemyWorldWidth, float enemyWorldHeight, int sortingOrderOffset)
    {
        (_clickRegisteredCallback, _holdRegisteredCallback) = (clicked, holdRegistered);
        (_originalSortingLayer, _originalSortingOrder) = (_canvas.SortingLayer, _canvas.SortingOrder + sortingOrderOffset);
        ResetSortingLayer();
        var size = SizeOnCanvas(new(enemyWorldWidth, enemyWorldHeight * _interactableAreaHeightMultiplier, 0));
        _interactableArea.Size = size - new Vector2(2 * _interactableAreaBufferSidePixels, _interactableAreaBufferTopPixels);
    }

    public void SetSortingLayer(string sortingLayer, int sortingOrderOffset) =>
        (_canvas.SortingLayer, _canvas.SortingOrder) = (sortingLayer, sortingOrderOffset + _originalSortingOrder);

    public void ResetSortingLayer() => (_canvas.SortingLayer, _canvas.SortingOrder) = (_originalSortingLayer, _originalSortingOrder);

    public bool ReleaseHoldIfNeeded() => Press.End();

    void IPointerDown.OnPointerDown(PointerEvent touch)
    {
        // What clicks nothing is no hold either.
        if (!touch.ClicksNothing) Press.Begin();
        Touched?.Invoke();
    }

    void IPointerClick.OnPointerClick(PointerEvent touch)
    {
        if (!Press.End()) _clickRegisteredCallback?.Invoke();
    }

    void IPointerExit.OnPointerExit(PointerEvent touch) => Press.End();

    protected override void OnUpdate()
    {
        if (Press.BecomesHold()) _holdRegisteredCallback?.Invoke();
    }

    /// <summary>How large something of the world is on the interface.</summary>
    Vector2 SizeOnCanvas(Vector3 worldSize)
    {
        var parent = Owner.Parent?.Get<Rectangle>() ?? throw new ArgumentNullException(nameof(Rectangle));
        var camera = Camera.Main ?? throw new ArgumentNullException(nameof(Camera));
        return worldSize.WorldPositionToLocalPointInRectangle(parent, camera) - Vector3.Zero.WorldPositionToLocalPointInRectangle(parent, camera);
    }
}
