namespace Corvel.UI;

/// <summary>Colours its text on paper by what becomes of a number: green where it grows, red where it shrinks, plain where it stays.</summary>
public sealed class ChangeBinding : BindingBase
{
    static readonly Color Gain = Color.FromRgb(0x1E7F4F);
    static readonly Color Loss = Color.FromRgb(0xB3242E);
    static readonly Color NoChange = Color.FromRgb(0x7A4A2E);

    /// <summary>The member with the number as it is now; the binding's own one says what it will be.</summary>
    public string Before { get; set; } = "";

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IComparable)];

    public override void Bind()
    {
        var after = GetValueFromDataContext<IComparable>();
        DataContext!.TryGetContextValue(Before, null, out var before, out _);
        this.GetRequired<Text>().Color = after is null || before is null ? NoChange : AsShown(after).CompareTo(AsShown(before)) switch
        {
            > 0 => Gain,
            < 0 => Loss,
            _ => NoChange,
        };
    }

    /// <summary>Screens write whole numbers: nobody sees what lies between them.</summary>
    static IComparable AsShown(object number) => number is FixedPoint exact ? (long)exact : (IComparable)number;
}
