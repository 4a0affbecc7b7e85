namespace Corvel.Engine;

/// <summary>Lets components hold a value of this class as a setting of several parts. Each copy of a component gets its own.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class SettingGroupAttribute : Attribute;
