namespace Orlend.TreatAsImmutable.Annotations;

/// <summary>Marks a type whose instances nobody changes after their creation.</summary>
[AttributeUsage(AttributeTargets.All)]
public class TreatAsImmutableAttribute : Attribute;

/// <summary>Marks a function without side effects.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class NoSideEffectsAttribute : TreatAsImmutableAttribute;

/// <summary>Marks a method that may set up an otherwise immutable object.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class InitMethodAttribute : Attribute;
