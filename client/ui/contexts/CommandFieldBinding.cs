namespace Corvel.UI;

/// <summary>Fills one member of a command, from the view model or with a fixed text.</summary>
[SettingGroup]
public sealed class CommandFieldBinding
{
    public string ViewModelField { get; set; } = "";
    public string CommandField { get; set; } = "";
    public string FixedValue { get; set; } = "";
}
