namespace Corvel.Model;

/// <summary>A colour in a list of colours, chosen or not.</summary>
public sealed class FactionViewModel(FactionColor faction, bool selected) : IViewModel
{
    public FactionColor Faction { get; } = faction;

    public bool IsSelected { get; private set; } = selected;

    public void SetSelected(bool b) => IsSelected = b;
}
