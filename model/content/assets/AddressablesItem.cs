namespace Orlend.Sdk.Addressables.Content;

/// <summary>The older form of <see cref="AddressablesItemV2"/>, which knew only one build.</summary>
public sealed class AddressablesItem
{
    public string LoadPath { get; set; } = "";

    public string File { get; set; } = "";
}
