namespace Corvel.Engine;

/// <summary>Makes a private field or property of a component a setting of templates. Public ones are settings anyway.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SettingAttribute : Attribute;
