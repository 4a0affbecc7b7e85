namespace Corvel.UI;

/// <summary>Tells how many letters a field has, and how many it takes.</summary>
public sealed class LetterCountBinding : BindingBase
{
    [Inject] ILocalizationProvider _texts = null!;

    [Setting] InputField _field = null!;

    bool _counts;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [];

    public override void Bind()
    {
        Count(_field.Value);
        if (_counts) return;
        _counts = true;
        _field.Changed += Count;
    }

    void Count(string text) => this.GetRequired<Text>().Value = _texts.Get("Generic.Letters", text.Length, _field.MaxLength);
}
