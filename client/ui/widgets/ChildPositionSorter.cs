namespace Corvel.UI;

using System.Numerics;

/// <summary>Gives each object below its own a place and a size, by how many there are. Those that come later stand in front.</summary>
public sealed class ChildPositionSorter : Component
{
    [Setting] List<ChildPositionConfig> _positionConfigurations = [];

    int _sorted;

    /// <summary>A list fills up while its screen is shown.</summary>
    protected override void OnLateUpdate()
    {
        if (Owner.Children.Count(static child => child.ActiveSelf) != _sorted) SortChildren();
    }

    public void SortChildren()
    {
        var children = Owner.Children.Where(static child => child.ActiveSelf).ToList();
        _sorted = children.Count;
        if (_sorted == 0) return;
        var places = _positionConfigurations.FindLast(config => config.Positions.Count == _sorted)?.Positions
            ?? throw new InvalidOperationException($"No config big enough to handle {_sorted} elements");
        foreach (var (child, place) in children.Zip(places))
        {
            child.GetOrAdd<Rectangle>().AnchoredPosition = new(place.X, place.Y);
            child.LocalScale = new(place.Z);
        }
    }
}

/// <summary>A group of so many.</summary>
[SettingGroup]
public sealed class ChildPositionConfig
{
    public string Name { get; set; } = "";

    /// <summary>For each where it stands, and how large it is.</summary>
    public List<Vector3> Positions { get; set; } = [];
}
