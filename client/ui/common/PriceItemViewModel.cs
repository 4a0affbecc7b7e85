namespace Corvel.UI;

/// <summary>One thing of a price, beside what the player has of it.</summary>
public sealed record PriceItemViewModel(string DefinitionId, long Amount, long Owned) : IViewModel
{
    static readonly Color Enough = Color.FromRgb(0xFDEECF);
    static readonly Color TooDear = Color.FromRgb(0xFF8F7A);

    public long Missing => Math.Max(0, Amount - Owned);

    public Color Color => Missing == 0 ? Enough : TooDear;
}
