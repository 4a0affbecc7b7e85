namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>The scenes that a state needs beside its views.</summary>
[SettingGroup]
public sealed class StateSceneRequirement
{
    public string StateId { get; set; } = "";

    public List<string> SceneNames { get; set; } = [];
}
