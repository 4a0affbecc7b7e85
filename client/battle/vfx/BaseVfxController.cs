namespace Corvel.Common.Effects;

/// <summary>Gives everything that an effect draws its place in the order of drawing.</summary>
public abstract class BaseVfxController : Component
{
    const int RenderOnTopIncrement = 100;

    Drawable[] _renderer = [];
    int[] _originalSortingOrders = [];

    /// <param name="renderOnTop">Above what stands on the same layer, instead of amid it.</param>
    public virtual void SetSortingLayers(string layer, bool renderOnTop)
    {
        for (var i = 0; i < _renderer.Length; i++)
        {
            _renderer[i].SortingLayer = layer;
            _renderer[i].SortingOrder = _originalSortingOrders[i] + (renderOnTop ? RenderOnTopIncrement : 0);
        }
    }

    protected IReadOnlyList<Drawable> Renderers => _renderer;

    protected override void OnWake()
    {
        _renderer = [.. Owner.AllInChildren<Drawable>()];
        _originalSortingOrders = [.. _renderer.Select(renderer => renderer.SortingOrder)];
    }
}
