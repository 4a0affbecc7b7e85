namespace Corvel.UI;

using System.Globalization;

/// <summary>Writes any value into the text of its object.</summary>
public sealed class TextFieldBinding : ImmutableBindingBase
{
    Text? _text;
    string? _format;

    /// <summary>The text of the template has a place for the value: "{0} left".</summary>
    public bool UseStringFormat { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(object)];

    protected override void InternalBind()
    {
        _text ??= this.GetRequired<Text>();
        var value = GetValueFromDataContext<object>();
        if (value is int or long) value = GroupedNumber.Write(Convert.ToInt64(value, CultureInfo.InvariantCulture));
        _text.Value = UseStringFormat ? string.Format(_format ??= _text.Value, value) : value?.ToString() ?? "";
    }
}
