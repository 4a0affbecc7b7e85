/*
 * Turns a bool from the data context, flipped when InvertBool is set, into a SetActive call that
 * SetActiveType may skip.
 */
namespace Corvel.UI;

/// <summary>Shows or hides its object.</summary>
public sealed class SetActiveBinding : BindingBase
{
    public SetActiveType SetActiveType { get; set; }

    public bool InvertBool { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(bool)];

    public override void Bind() => SetActiveType.Apply(Owner, GetValueFromDataContext<bool>() != InvertBool);
}
