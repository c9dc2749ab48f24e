using Support;

// ./dev tour: plays the stories of the test projects.
Game.Startup.GameAssemblies.Load();
try
{
    return Support.Tours.Tour.Run(args, Story.All());
}
catch (UsageException e)
{
    Console.Error.WriteLine($"{e.Message}\n./dev tour {Support.Tours.Tour.Usage}");
    return 2;
}
