namespace Corvel.Engine;

using System.Collections.Concurrent;
using System.Xml.Linq;

/// <summary>
/// Goes ahead of those who read templates: finds the pictures that one names, itself and in all parts that it includes, and reads them
/// on other threads. Nothing of the template is made.
/// </summary>
sealed class TemplateScout(FileAssetProvider files, List<IAssetLocator> locators)
{
    /// <summary>Two cores have enough to do with the game and one of these.</summary>
    static readonly ParallelOptions Readers = new() { MaxDegreeOfParallelism = Math.Clamp(Environment.ProcessorCount - 1, 1, 3) };

    static readonly Task<IReadOnlyList<object>> Done = Task.FromResult<IReadOnlyList<object>>([]);

    readonly ConcurrentDictionary<string, Task<IReadOnlyList<object>>> trips = new();

    /// <summary>Where somebody has been before, there is nothing left to do.</summary>
    /// <returns>What was read. Some of it would be forgotten before the template uses it, if the caller did not hold it.</returns>
    public async Task<IReadOnlyList<object>> ReadPicturesAsync(string address)
    {
        IReadOnlyList<IAssetLocator> known = [.. locators];
        var pictures = await trips.GetOrAdd(address, _ => Task.Run(() => ReadPictures(address, known)));
        trips[address] = Done;
        return pictures;
    }

    IReadOnlyList<object> ReadPictures(string address, IReadOnlyList<IAssetLocator> known)
    {
        var search = new Search(known);
        search.LookAtTemplate(address, new Dictionary<string, string>());
        var read = new ConcurrentBag<object>();
        Parallel.ForEach(search.Pictures, Readers, picture =>
        {
            try
            {
                read.Add(files.Load(picture.File, picture.Kind));
            }
            catch (Exception)
            {
                // Whoever reads the template meets the same mistake, and can say in which line it is named.
            }
        });
        return [.. read];
    }

    sealed class Search(IReadOnlyList<IAssetLocator> locators)
    {
        const string Template = "template";

        readonly HashSet<string> seen = [];

        public List<(AssetFile File, AssetKinds.Kind Kind)> Pictures { get; } = [];

        public void LookAtTemplate(string address, IReadOnlyDictionary<string, string> given)
        {
            if (!seen.Add(string.Join('\n', [address, .. given.Select(argument => $"{argument.Key}={argument.Value}")]))) return;
            if (Locate(address, typeof(SceneObject)) is not { } file) return;
            try
            {
                LookBeside(file);
                var root = XDocument.Parse(file.ReadText()).Root!;
                var arguments = TemplateArguments.Take(root);
                TemplateArguments.Fill(root, arguments, given, new(file.Path));
                foreach (var element in root.DescendantsAndSelf()) LookAtObject(element);
            }
            catch (Exception)
            {
                // As above.
            }
        }

        /// <summary>Code chooses among the pictures that are called after their template: "map/Saltreach-House-Lit" goes with "map/Saltreach".</summary>
        void LookBeside(AssetFile template)
        {
            if (Path.GetDirectoryName(template.Path) is not { } folder || !Directory.Exists(folder)) return;
            foreach (var picture in Directory.EnumerateFiles(folder, $"{template.Name}-*.svg"))
                LookAtValue($"{template.Address}{Path.GetFileNameWithoutExtension(picture)[template.Name.Length..]}", typeof(Sprite));
        }

        void LookAtObject(XElement element)
        {
            if (element.Name.LocalName is "Object" or "Override")
            {
                if ((string?)element.Attribute(Template) is { } included)
                    LookAtTemplate(included, TemplateArguments.GivenBy(element).ToDictionary(argument => argument.Name.LocalName, argument => argument.Value));
            }
            else if (element.Parent is null or { Name.LocalName: "Object" or "Override" }) LookAtSettings(element, KnownTypes.Find(element.Name.LocalName));
        }

        void LookAtSettings(XElement element, Type owner)
        {
            foreach (var attribute in element.Attributes())
                if (Settings.Find(owner, attribute.Name.LocalName) is { } setting) LookAtValue(attribute.Value, setting.Type);
            foreach (var child in element.Elements())
                if (Settings.Find(owner, child.Name.LocalName) is { } setting) LookAtElement(child, setting.Type);
        }

        void LookAtElement(XElement element, Type type)
        {
            if (SettingKinds.ItemType(type) is { } item)
                foreach (var child in element.Elements()) LookAtElement(child, child.Name.LocalName == "Item" ? item : KnownTypes.Find(child.Name.LocalName));
            else if (SettingKinds.IsGroup(type)) LookAtSettings(element, type);
            else LookAtValue(element.Value.Trim(), type);
        }

        void LookAtValue(string value, Type type)
        {
            if (value is ['@', .. var template]) LookAtTemplate(template, new Dictionary<string, string>());
            else if (type.IsAssignableTo(typeof(DataAsset))) LookAtTemplate(value, new Dictionary<string, string>());
            else if (SettingKinds.IsAsset(type) && AssetKinds.For(type) is { InBackground: true } kind && Locate(value, type) is { } file && seen.Add($"{type.Name} {file.Path}[{file.Part}]"))
                Pictures.Add((file, kind));
        }

        AssetFile? Locate(string address, Type type)
        {
            foreach (var locator in locators)
                if (locator.Locate(address, type, out var locations)) return locations[0].Data as AssetFile;
            return null;
        }
    }
}
