/*
 * Picks a command by the first argument and runs it with the remaining ones. The command's result
 * becomes the exit code, while wrong usage prints the reason with the command's usage and gives 2.
 * Without a known command, the list of all is printed.
 */
using Dev;
using Dev.Bench;
using Dev.Machines;
using Dev.Screens;
using Dev.Sounds;
using Game.Startup;

GameAssemblies.Load();
Engine.Messaging.MessageBus.Strict = args is not ["bench", ..];

// Every command of ./dev, one line each.
ICommand[] commands =
[
    new ArtCommand(),
    new BenchCommand(),
    new CheckCommand(),
    new CrawlCommand(),
    new MachinesCommand(),
    new EconomyCommand(), new MonkeyCommand(),
    new PlayerCommand(),
    new ShotsCommand(),
    new SimulateCommand(),
    new SoundsCommand(),
    new StepsCommand(),
    new WatchCommand(),
];

// Names are compared exactly, case included.
if (args.Length > 0 && commands.FirstOrDefault(c => c.Name == args[0]) is { } command)
{
    try
    {
        return command.Run(args[1..]);
    }
    catch (UsageException e)
    {
        Console.Error.WriteLine(e.Message);
        Console.Error.WriteLine($"./dev {command.Name} {command.Usage}");
        return 2;
    }
}

// Only an unknown name is an error. Without arguments, the list is what was asked for, and the
// exit code is 0.
if (args.Length > 0)
    Console.Error.WriteLine($"dev: no command '{args[0]}'");
foreach (var c in commands.OrderBy(c => c.Name, StringComparer.Ordinal))
    Console.WriteLine($"./dev {c.Name} {c.Usage}\n    {c.Summary}");
Console.WriteLine($"./dev tour {Support.Tours.Tour.Usage}\n    {Support.Tours.Tour.Summary}");
Console.WriteLine($"./dev sounds {Support.Sounds.Listening.Usage}\n    {Support.Sounds.Listening.Summary}");
Console.WriteLine($"./dev monkey {Support.Wear.BrokenLink.Usage}\n    {Support.Wear.BrokenLink.Summary}");
return args.Length > 0 ? 2 : 0;
