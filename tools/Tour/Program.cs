using System.Reflection;
using Support;

// ./dev tour: plays the stories that these projects hold.
string[] projects = ["Game.Tests", "Themes.Tests", "Events.Tests"];

Game.Startup.GameAssemblies.Load();
var classes = projects.SelectMany(name => Assembly.Load(name).GetTypes())
    .Where(type => type is { IsAbstract: false, IsNested: false } && type.GetConstructor([]) != null).ToList();
try
{
    return Support.Tours.Tour.Run(args, [.. All<Story>(), .. All<IStories>().SelectMany(stories => stories.All())]);
}
catch (UsageException e)
{
    Console.Error.WriteLine($"{e.Message}\n./dev tour {Support.Tours.Tour.Usage}");
    return 2;
}

IEnumerable<T> All<T>() => classes.Where(typeof(T).IsAssignableFrom).Select(type => (T)Activator.CreateInstance(type)!);
