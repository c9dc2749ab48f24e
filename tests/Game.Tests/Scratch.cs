namespace Game.Tests;

static class Scratch
{
    /// <summary>Removes a test's folder. A download that was just called off may still write to it for a moment.</summary>
    public static void Remove(string folder)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
                return;
            }
            catch (IOException) when (tries < 20)
            {
                Thread.Sleep(50);
            }
        }
    }
}
