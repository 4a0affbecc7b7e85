namespace Corvel.UI;

/// <summary>Lists what a field of a command may hold, for tools that help to write templates.</summary>
public interface ICommandDataValueProvider
{
    IReadOnlyList<string> GetValues();
}

/// <summary>Names the <see cref="ICommandDataValueProvider"/> of a command's field.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ValueProviderTypeAttribute(string typeName) : Attribute
{
    public string TypeName { get; } = typeName;
}

/// <summary>The field of a command takes any text.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CustomTextInputAttribute : Attribute;
