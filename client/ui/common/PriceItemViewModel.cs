namespace Corvel.UI;

/// <summary>One thing of a price, beside what the player has of it.</summary>
public sealed record PriceItemViewModel(string DefinitionId, long Amount, long Owned) : IViewModel
{
    static readonly Color Enough = new(0xfd / 255f, 0xee / 255f, 0xcf / 255f);
    static readonly Color TooDear = new(1, 0x8f / 255f, 0x7a / 255f);

    public long Missing => Math.Max(0, Amount - Owned);

    public Color Color => Missing == 0 ? Enough : TooDear;
}
