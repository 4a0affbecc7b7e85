namespace Corvel.UI;

/// <summary>Lights one notch for each level above the first. The last image below the object is the first notch.</summary>
public sealed class LevelNotchBinding : BindingBase
{
    List<Image>? _notches;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(int)];

    public override void Bind()
    {
        _notches ??= [.. Owner.AllInChildren<Image>().AsEnumerable().Reverse()];
        var level = GetValueFromDataContext<int>();
        for (var i = 0; i < _notches.Count; i++) _notches[i].Enabled = i < level - 1;
    }
}
