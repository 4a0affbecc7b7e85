namespace Corvel.Engine;

using System.Reflection;

/// <summary>A field or property that templates may set and copies take over.</summary>
sealed class Setting
{
    readonly FieldInfo? field;
    readonly PropertyInfo? property;

    public Setting(MemberInfo member)
    {
        field = member as FieldInfo;
        property = member as PropertyInfo;
        Name = member.Name;
        Type = field?.FieldType ?? property!.PropertyType;
        IsPlain = ValueTexts.IsKnown(Type) || SettingKinds.IsAsset(Type);
        IsCopied = !member.IsDefined(typeof(NotCopiedAttribute));
    }

    public string Name { get; }
    public Type Type { get; }
    public bool IsCopied { get; }

    /// <summary>Copies may share the value: there is nothing in it that changes or refers to the template.</summary>
    public bool IsPlain { get; }

    public object? Get(object owner) => field is not null ? field.GetValue(owner) : property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (field is not null) field.SetValue(owner, value);
        else property!.SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
