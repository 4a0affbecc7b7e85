/*
 * Checks the names written in a template against the types, texts, sounds, screens and commands
 * that exist, without opening the screen. FindMistakes walks through the components, inactive ones
 * included, and picks a check by component type; what has no check of its own is asked whether it
 * gets its services. Bindings and commands find their view model type with TypeAbove and walk the
 * path with Follow. Its result has three meanings that callers must keep apart: types found, an
 * empty list for a wrong name, and null for what cannot be known here.
 */
namespace Corvel.Client.Tests.UI.Lint;

using Corvel.Engine;
using System.Reflection;
using Newtonsoft.Json;

/// <summary>Does every name that a template binds to lead somewhere, and to a value that the binding can show?</summary>
static class BoundNames
{
    /// <summary>
    /// Gathered once, on first use, from the shipped texts and the embedded English file; a key in
    /// either counts as known.
    /// </summary>
    static readonly Lazy<HashSet<string>> Texts = new(() =>
    [
        .. ShippedContent.GetTexts(ShippedContent.Load()).Keys,
        .. JsonConvert.DeserializeObject<Dictionary<string, string>>(
            File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/EmbeddedLocalization/embedded-en-US.json")))!.Keys,
    ]);

    static AudioBank Bank => Assets.LoadAsync<AudioBank>("MainBank").Result!;

    /// <summary>
    /// The query is lazy: nothing is checked until the caller enumerates it, so the template must
    /// still be alive then. A ChangeBinding with a wrong Before gets only that message; otherwise
    /// it falls through to the general check for bindings.
    /// </summary>
    public static IEnumerable<string> FindMistakes(SceneObject template) =>
        from component in template.AllInChildren<Component>(includeInactive: true)
        from mistake in component switch
        {
            DataContext context => Check(context),
            DoorBinding door => CheckDoor(door.To, door.FeatureUnlock).Concat(CheckBadge(door.Badge)),
            Door door => CheckDoor(door.To, door.FeatureUnlock),
            TimerBinding { TextKey.Length: > 0 } timer => CheckText(timer.TextKey).Concat(Check((BindingBase)timer)),
            LocalizationTextBinding { UseKeyAsPattern: false } text => CheckText(text.LocalizableFieldKey).Concat(Check((BindingBase)text)),
            ChangeBinding change when Follow(TypeAbove(change), change.Before) is [] => [$"nothing is called {change.Before}"],
            BindingBase binding => Check(binding),
            CommandContext context => Check(context),
            ButtonClickAudioEvent click => CheckSound(click.DefinitionId),
            PlayAudioEvent sound => CheckSound(sound.DefinitionId),
            PlayAmbience ambience => CheckSound(ambience.EventId),
            PlayMusicTrack music => CheckMusic(music.DefinitionId),
            _ => CheckServices(component.GetType()),
        }
        select $"{component.Owner.TemplateFile}: {component.GetType().Name} on \"{component.Owner.Path}\": {mistake}";

    /// <summary>
    /// The main type and the listed dependencies are treated alike, with one message for each name
    /// that cannot be resolved.
    /// </summary>
    static IEnumerable<string> Check(DataContext context) =>
        from name in context.DependencyViewModelTypes.Prepend(context.AssociatedViewModelType)
        where !ViewBindingTypeResolver.TryGetViewModelType(name, out _)
        select $"there is no view model called {name}";

    static IEnumerable<string> CheckServices(Type part)
    {
        if (InjectedTypes.AsksForServices(part) && !InjectedTypes.Has(part))
            yield return "it asks for services, and nobody calls Inject for it";
    }

    static IEnumerable<string> CheckSound(string name)
    {
        if (!Bank.AudioEvents.Exists(sound => sound.DefinitionId == name))
            yield return $"there is no sound called {name}";
    }

    static IEnumerable<string> CheckMusic(string name)
    {
        if (!Bank.MusicTracks.Exists(track => track.DefinitionId == name))
            yield return $"there is no music called {name}";
    }

    static IEnumerable<string> CheckDoor(string to, string feature)
    {
        // The name alone decides where to look. RoasterState is sought among the states of the
        // graph, Credtis as a file in assets/popups.
        if (Doors.LeadsToState(to) ? !ScreenStates.Names.Contains(to) : !File.Exists(Path.Combine(AppContext.BaseDirectory, $"assets/popups/{to}.xml")))
            yield return $"there is no {(Doors.LeadsToState(to) ? "state" : "popup")} called {to}";
        if (feature.Length > 0 && !Enum.IsDefined(typeof(FeatureUnlock), feature))
            yield return $"there is no feature called {feature}";
    }

    static IEnumerable<string> CheckBadge(string question)
    {
        // A badge is the name of a public method without parameters on the helper. An empty name
        // means no badge.
        if (question.Length > 0 && typeof(CorvelHudNotificationHelper).GetMethod(question, []) is null)
            yield return $"no badge is called {question}";
    }

    static IEnumerable<string> CheckText(string key)
    {
        if (!Texts.Value.Contains(key)) yield return $"there is no text called {key}";
    }

    static IEnumerable<string> Check(BindingBase binding)
    {
        // Null if no context stands above or its type is unknown. That is no mistake here, since a
        // context with a wrong name is reported on its own.
        var values = Follow(TypeAbove(binding), binding.AssociatedMember);
        // With a converter, its return types replace those of the source. A source path that is
        // already wrong is left as it is, so its message is kept; an unknown source (null) still
        // has its converter checked.
        if (binding.AuxiliaryViewModelType.Length > 0 && values is not [])
            values = ViewBindingTypeResolver.TryGetViewModelType(binding.AuxiliaryViewModelType, out var converter) ? Follow(converter, binding.AuxiliaryMember) : [];
        if (values is null) yield break;
        // Both names are given, as either may be the wrong one: Visitors with the converter member
        // Tga gives "nothing is called Visitors Tga". Without a converter, TrimEnd takes off the
        // space.
        if (values is []) yield return $"nothing is called {binding.AssociatedMember} {binding.AuxiliaryMember}".TrimEnd();
        else if (binding.ExpectedTypes is not [] && !values.Any(value => binding.ExpectedTypes.Any(expected => CanBe(value, expected))))
            yield return $"{binding.AssociatedMember} is a {values[0].Name}, which it cannot show";
    }

    static IEnumerable<string> Check(CommandContext context)
    {
        // Elsewhere code sends its own commands through it.
        if (context.AssociatedCommandType.Length == 0)
        {
            // The exact type is compared, so derived contexts are let off.
            if (context.GetType() == typeof(CommandContext) && context.Owner.Get<Button>() is not null)
                yield return "its button does nothing";
            yield break;
        }
        if (!ViewBindingTypeResolver.TryGetClientCommandType(context.AssociatedCommandType, out var command))
        {
            yield return $"there is no client command called {context.AssociatedCommandType}";
            yield break;
        }
        foreach (var field in context.CommandFieldBindings)
        {
            // Fields and properties both count, but only public ones of the instance:
            // BuyClientCommand has Ware and Price, so Cost is reported.
            if (command.GetMember(field.CommandField, MemberTypes.Field | MemberTypes.Property, BindingFlags.Public | BindingFlags.Instance) is [])
                yield return $"{command.Name} has no {field.CommandField}";
            // A fixed value needs no view model, so the path is followed only without one.
            if (field.FixedValue.Length == 0 && Follow(TypeAbove(context), field.ViewModelField) is [])
                yield return $"nothing is called {field.ViewModelField}";
        }
    }

    /// <summary>None where the screen that includes the template decides.</summary>
    static Type? TypeAbove(Component component) =>
        component.Owner.InParents<DataContext>() is { } context && ViewBindingTypeResolver.TryGetViewModelType(context.AssociatedViewModelType, out var type) ? type : null;

    /// <summary>The types that the value may have; nothing when a name on the way is wrong, and null when only the game can tell.</summary>
    static IReadOnlyList<Type>? Follow(Type? type, string path)
    {
        IReadOnlyList<Type> found = type is null ? [] : [type];
        if (type is null) return null;
        // From ShopWindow, Keeper.Gift.Name goes by way of Keeper and Ware to String. The empty
        // path skips the loop and gives the view model's own type.
        foreach (var name in path.Split('.', StringSplitOptions.RemoveEmptyEntries))
        {
            // What is only known by an interface or base class may have more than that.
            if (found.Any(place => !place.IsSealed && !place.IsValueType && ViewModelValueProvider.FindMembers(place, name) is []))
                return null;
            // Overloads each add their return type. A name that a sealed type lacks empties the
            // list, and it stays empty: in Keeper.Gfit.Name the search ends at Gfit, and Name
            // finds nothing to start from.
            found = [.. found.SelectMany(place => ViewModelValueProvider.FindMembers(place, name)).Select(TypeOf)];
        }
        return found;
    }

    /// <summary>
    /// For a method the value is what it returns. The last arm takes anything else for a method, so
    /// FindMembers must supply only these three kinds.
    /// </summary>
    static Type TypeOf(MemberInfo member) => member switch
    {
        FieldInfo field => field.FieldType,
        PropertyInfo property => property.PropertyType,
        _ => ((MethodInfo)member).ReturnType,
    };

    /// <summary>
    /// Either direction will do, because a value declared as a base type may be the expected type
    /// in the game. An int? counts as an int, and an interface may be implemented by a class that
    /// is not sealed. An Int32 where a String is expected fails all three.
    /// </summary>
    static bool CanBe(Type value, Type expected)
    {
        value = Nullable.GetUnderlyingType(value) ?? value;
        return value.IsAssignableTo(expected) || expected.IsAssignableTo(value) || value.IsInterface && !expected.IsSealed;
    }
}
