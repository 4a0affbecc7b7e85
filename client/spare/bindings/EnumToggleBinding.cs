namespace Corvel.UI;

/// <summary>Shows the objects that belong to the value's name, and hides those of all other names.</summary>
public sealed class EnumToggleBinding : BindingBase
{
    public List<EnumToggleBindingGroup> BindingGroups { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Enum)];

    public override void Bind()
    {
        var name = GetValueFromDataContext<object>()?.ToString() ?? "";
        var shown = BindingGroups.Where(group => group.EnumValue == name).SelectMany(group => group.ShowTargets).ToHashSet();
        foreach (var group in BindingGroups)
            foreach (var target in group.ShowTargets)
                target.SetActive(shown.Contains(target));
    }
}
