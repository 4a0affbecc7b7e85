namespace Corvel.Common.Effects;

/// <summary>An effect in the colours of those who take part in it, such as a gem and the hero who changes it.</summary>
public sealed class FactionColorVfxController : Component
{
    [Setting] VfxController _vfxController = null!;

    /// <summary>One entry for each of those who take part, with the parts that wear its colour.</summary>
    [Setting] List<FactionColorControllerArray> _controllersPerColorSource = [];

    public void Init(Action? onEnd, params ReadOnlySpan<FactionColor> colors)
    {
        _vfxController.Init(onEnd);
        SetColor(colors);
    }

    public void SetColor(params ReadOnlySpan<FactionColor> colors)
    {
        if (colors.Length != _controllersPerColorSource.Count)
            throw new InvalidOperationException(
                $"Size of colors array ({colors.Length}) did not match the size of per color source controllers array ({_controllersPerColorSource.Count}) in {Owner.Name}!");
        for (var i = 0; i < colors.Length; i++)
            foreach (var controller in _controllersPerColorSource[i].ColorControllers) controller.SetColor(colors[i]);
    }

    public void SetSortingLayers(string layer, bool renderOnTop) => _vfxController.SetSortingLayers(layer, renderOnTop);

    protected override void OnWake() => _vfxController ??= Get<VfxController>()!;
}

[SettingGroup]
public sealed class FactionColorControllerArray
{
    public List<FactionColorController> ColorControllers { get; set; } = [];
}
