namespace Corvel.Client.Tests.UI.Binding;

/// <summary>Writes down what it is given; the simplest binding there is.</summary>
public sealed class NoteBinding : BindingBase
{
    public List<object?> Notes { get; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(object)];

    public override void Bind() => Notes.Add(GetValueFromDataContext<object>());
}
