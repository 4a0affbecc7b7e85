namespace Corvel.Engine;

/// <summary>A setting that names an asset by its key without loading it.</summary>
[SettingGroup]
public sealed class AssetReference
{
    public string Key { get; set; } = "";
}
