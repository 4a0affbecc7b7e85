namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Counts like its base, up to what the player has, to the last coin.</summary>
public sealed class PurseBinding : AnimatedTextFieldBinding
{
    protected override void DisplayValue(long value, Text text) => text.Value = GroupedNumber.Write(value);
}
