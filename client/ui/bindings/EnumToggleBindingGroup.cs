namespace Corvel.UI;

/// <summary>What shows while a value has this name.</summary>
[SettingGroup]
public sealed class EnumToggleBindingGroup
{
    public string EnumValue { get; set; } = "";
    public List<SceneObject> ShowTargets { get; set; } = [];
}
