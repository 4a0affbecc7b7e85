/*
 * Flags a member as localizable in the "settings" object of its schema property, which must exist
 * already; DescribeProperty attaches it before it calls the annotations.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>The member has one value per language.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class LocalizableAttribute : Attribute, IJsonSchemaPropertyWriter
{
    public void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo) =>
        propertyObject["settings"]!["IsLocalizable"] = true;
}
