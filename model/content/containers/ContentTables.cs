namespace Corvel.Model.Ged;

using System.Reflection;

/// <summary>What the tables of a container tell of themselves, so that a new kind of record is one property and nothing else.</summary>
public static class ContentTables
{
    /// <summary>The kind of record of a table; nothing for any other type.</summary>
    public static Type? RecordsOf(Type table) =>
        table.IsGenericType && table.GetGenericTypeDefinition() == typeof(ContentTable<>) ? table.GetGenericArguments()[0] : null;

    public static IEnumerable<PropertyInfo> In(Type container) =>
        container.GetProperties().Where(property => RecordsOf(property.PropertyType) is not null);

    /// <summary>The tables that must not be empty, by the names that logs give them.</summary>
    public static IReadOnlyDictionary<string, object?> Required(object container) => new OrderedDictionary<string, object?>(
        from table in In(container.GetType())
        let required = table.GetAttribute<RequiredRecordsAttribute>()
        where required is not null
        select KeyValuePair.Create(required.Name, table.GetValue(container)));

    /// <summary>All records that can check themselves.</summary>
    public static IEnumerable<IValidData> SelfChecking(object container) =>
        In(container.GetType()).Select(table => table.GetValue(container)).OfType<IEnumerable<IValidData>>().SelectMany(records => records);
}
