namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Writes any value into the text of its object.</summary>
public sealed class TextFieldBinding : ImmutableBindingBase
{
    Text? text;
    string? format;

    /// <summary>The text of the template has a place for the value: "{0} left".</summary>
    public bool UseStringFormat { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(object)];

    protected override void InternalBind()
    {
        text ??= this.GetRequired<Text>();
        var value = GetValueFromDataContext<object>();
        text.Value = UseStringFormat ? string.Format(format ??= text.Value, value) : value?.ToString() ?? "";
    }
}
