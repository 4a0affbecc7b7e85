/*
 * Marks a member as a file by setting its field definition in the schema, which tells editors to
 * treat it as a binary file field.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>The member holds a file.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BinaryFieldAttribute : Attribute, IJsonSchemaPropertyWriter
{
    public void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo) =>
        propertyObject["fieldDefinition"] = "BinaryFileField";
}
