/*
 * Loads an object by its address and arranges it. InternalBind makes the AddressableInstance on
 * first use and starts ShowAsync, which waits for the object, places it and, if it carries a data
 * context, initializes that with the view model of this binding's own context. Releasing leaves
 * the field set, so a bind after FinalizeView works with the same instance.
 */
namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// Shows an object made from the address that the view model names, in a place that the template may adjust. If the object
/// has a data context, it shows the same view model.
/// </summary>
public sealed class SceneObjectBinding : ImmutableBindingBase
{
    AddressableInstance? _instance;

    [Inject(optional: true)] IocContainer? _iocContainer = null;
    [Inject] IAddressableResourceService? _resources = null;

    // What is not given stays as the object has it.
    public Vector3? TargetScale { get; set; }
    /// <summary>
    /// Replaces the local position and is not added to it: with (0, 10, 0) an object at (5, 5, 0)
    /// ends at (0, 10, 0).
    /// </summary>
    public Vector3? Offset { get; set; }

    /// <summary>In degrees about each axis.</summary>
    public Vector3? Rotation { get; set; }

    public Vector2? AnchorMin { get; set; }
    public Vector2? AnchorMax { get; set; }
    public Vector2? Pivot { get; set; }
    public Vector2? SizeDelta { get; set; }
    public Vector2? OffsetMin { get; set; }
    public Vector2? OffsetMax { get; set; }
    public Vector2? AnchoredPosition { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    public override void FinalizeView() => _instance?.Release();

    protected override void InternalBind()
    {
        _instance ??= new(Owner);
        var address = GetValueFromDataContext<string>();
        // An empty address counts like null: it releases the instance where null values are
        // allowed, and throws otherwise.
        if (!string.IsNullOrEmpty(address)) ShowAsync(_instance, address).Forget();
        else if (AllowNullValues) _instance.Release();
        else throw new InvalidOperationException("Input string cannot be null or empty");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _instance?.Release();
    }

    async Task ShowAsync(AddressableInstance instance, string address)
    {
        if (await instance.ShowAsync(address, _resources!) is not { } made) return;
        Place(made);
        // Read after the wait, so the object gets the view model that the context holds by then.
        // Without a data context on the object, or a view model here, it is only placed.
        if (made.Get<DataContext>() is not { } context || DataContext!.ViewModelInstance is not { } viewModel) return;
        _iocContainer?.Inject(context);
        context.Initialize(viewModel);
    }

    void Place(SceneObject made)
    {
        made.LocalScale = TargetScale ?? made.LocalScale;
        made.LocalPosition = Offset ?? made.LocalPosition;
        if (Rotation is { } degrees) made.LocalRotation = Angles.Euler(degrees);
        // An object without a rectangle is done here; the settings below concern only rectangles.
        if (made.Get<Rectangle>() is not { } rectangle) return;
        rectangle.AnchorMax = AnchorMax ?? rectangle.AnchorMax;
        rectangle.AnchorMin = AnchorMin ?? rectangle.AnchorMin;
        rectangle.Pivot = Pivot ?? rectangle.Pivot;
        rectangle.SizeDelta = SizeDelta ?? rectangle.SizeDelta;
        rectangle.OffsetMax = OffsetMax ?? rectangle.OffsetMax;
        rectangle.OffsetMin = OffsetMin ?? rectangle.OffsetMin;
        rectangle.AnchoredPosition = AnchoredPosition ?? rectangle.AnchoredPosition;
    }
}
