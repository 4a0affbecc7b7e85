namespace Orlend.Sdk.StateManagement.Dravo;

public sealed record ClosePopupCommand : IClientCommand
{
    /// <summary>What whoever opened the popup gets to know.</summary>
    public object? Data { get; set; }
}
