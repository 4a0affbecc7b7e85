namespace Corvel.UI;

/// <summary>Shows what belongs to the value's name, or the default where nothing does. Everything else is hidden first.</summary>
public sealed class CorvelEnumToggleBinding : BindingBase
{
    SceneObject[]? _all;

    public SceneObject[] DefaultTargets { get; set; } = [];

    public EnumToggleBindingGroup[] EnumValueBindings { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Enum)];

    public override void Bind()
    {
        var name = GetValueFromDataContext<Enum>()?.ToString();
        var group = string.IsNullOrEmpty(name) ? null : Array.Find(EnumValueBindings, group => group.EnumValue == name);
        IReadOnlyCollection<SceneObject> targets = group is null ? DefaultTargets : group.ShowTargets;
        _all ??= [.. DefaultTargets.Concat(EnumValueBindings.SelectMany(other => other.ShowTargets)).Distinct()];
        foreach (var target in _all)
            if (!targets.Contains(target)) target.SetActive(false);
        foreach (var target in targets) target.SetActive(true);
    }
}
