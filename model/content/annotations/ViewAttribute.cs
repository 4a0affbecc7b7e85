namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>A list in which content tools show the records of a type, and its order.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, AllowMultiple = true)]
public sealed class ViewAttribute : Attribute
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
