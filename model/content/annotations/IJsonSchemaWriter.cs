namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>An annotation that says something about its member in the schema for editors.</summary>
public interface IJsonSchemaPropertyWriter
{
    void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo);
}

/// <summary>An annotation that says something about the whole record in the schema for editors.</summary>
public interface IJsonSchemaWriter
{
    void WriteDefinition(JObject schemaObject, Type contentType, MemberInfo memberInfo);
}
