namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Counts like its base, and writes what the player owns so that large sums can be read.</summary>
public sealed class PurseBinding : AnimatedTextFieldBinding
{
    protected override void DisplayValue(long value, Text text) => text.Value = GroupedNumber.Write(value);
}
