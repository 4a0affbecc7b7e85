/*
 * Turns each attribute on a content type into one entry of the "views" array in the JSON schema of
 * that type. A type may carry several, so WriteDefinition appends to what earlier calls left
 * there.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>A list in which content tools show the records of a type, and its order.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, AllowMultiple = true)]
public sealed class ViewAttribute : Attribute, IJsonSchemaWriter
{
    public ViewAttribute()
    {
    }

    public ViewAttribute(string name, OrderMethod orderMethod, bool descend = false)
    {
        Name = name;
        OrderMethod = orderMethod;
        Descend = descend;
    }

    /// <summary>
    /// Explicit sort members go with the Custom method. OrderBy has no setter, so only this
    /// constructor can fill it.
    /// </summary>
    public ViewAttribute(string name, string[] orderBy, bool descend = false)
    {
        Name = name;
        OrderMethod = OrderMethod.Custom;
        OrderBy = orderBy;
        Descend = descend;
    }

    public string? Name { get; set; }

    public OrderMethod OrderMethod { get; set; }

    public IReadOnlyList<string> OrderBy { get; } = [];

    public bool Descend { get; set; }

    public void WriteDefinition(JObject schemaObject, Type contentType, MemberInfo memberInfo)
    {
        // The first view creates the array and later ones find it. The new array is attached
        // before the entry is added, so the addition shows in the schema.
        if (schemaObject["views"] is not JArray views) schemaObject["views"] = views = [];
        // The order method is written by name, so renaming an enum member changes the schema.
        var view = new JObject { ["name"] = Name, ["orderMethod"] = OrderMethod.ToString() };
        if (OrderBy is { Count: > 0 }) view["orderBy"] = new JArray(OrderBy);
        if (Descend) view["descend"] = true;
        views.Add(view);
    }
}

public enum OrderMethod
{
    Custom = 0,
    CreateTime = 1,
    ModifyTime = 2,
    ABTest = 3,
    Segmentation = 4,
    EndTime = 5,
}
