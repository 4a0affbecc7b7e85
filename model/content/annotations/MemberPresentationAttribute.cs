/*
 * Passes the presentation type of a member to the editors through the "settings" object of its
 * schema property, which DescribeProperty must have attached beforehand.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>How content tools show the member.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MemberPresentationAttribute : Attribute, IJsonSchemaPropertyWriter
{
    public MemberPresentationAttribute()
    {
    }

    public MemberPresentationAttribute(MemberPresentationType presentationType, bool allowDragAndDrop)
    {
        PresentationType = presentationType;
        AllowDragAndDrop = allowDragAndDrop;
    }

    public MemberPresentationType PresentationType { get; set; }

    public bool AllowDragAndDrop { get; set; }

    public void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo) =>
        propertyObject["settings"]!["presentationType"] = PresentationType.ToString();
}

/// <summary>
/// The schema receives these names as text, so renaming a constant changes what editors read.
/// Custom, being zero, applies when an annotation sets no type.
/// </summary>
public enum MemberPresentationType
{
    Custom = 0,
    Date = 1,
    Time = 2,
    DateTime = 3,
}
