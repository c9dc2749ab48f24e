/*
 * Searches the game's own assemblies by reflection for static fields declared as HookTable<> of
 * some type, and prints each table's steps, so a new table is listed without being registered
 * here.
 */
using System.Reflection;
using Game.Core;
using Game.Startup;

namespace Dev;

sealed class StepsCommand : ICommand
{
    public string Name => "steps";
    public string Usage => "";
    public string Summary => "Lists the tables of steps (sign-up, spin, purchase, …) with the place of each step.";

    public int Run(string[] args)
    {
        // Open generic types are left out because their static fields can't be read without type
        // arguments.
        var tables = GameAssemblies.Own.SelectMany(static assembly => assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType.IsGenericType
                && field.FieldType.GetGenericTypeDefinition() == typeof(HookTable<>));
        foreach (var table in tables)
        {
            Console.WriteLine($"{table.DeclaringType!.Name}.{table.Name}");
            // The int only satisfies nameof; the property comes from the field's own closed type.
            var steps = table.FieldType.GetProperty(nameof(HookTable<int>.Steps))!.GetValue(table.GetValue(null));
            foreach (var (place, name) in (IEnumerable<(int, string)>)steps!) Console.WriteLine($"{place,6}  {name}");
        }
        return 0;
    }
}
