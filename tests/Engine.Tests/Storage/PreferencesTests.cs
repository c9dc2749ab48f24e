/*
 * Checks that preferences survive being saved and read again, also when the file is damaged or
 * can't be written. A test changes a store in memory, calls Save and opens a second Preferences on
 * the same path to see what reached the disk. Failures are not thrown: they arrive in _errors
 * through the stage's OnError, which is set before a store is opened.
 */
using Engine.Objects;
using Engine.Storage;

namespace Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    readonly Stage _stage = new(seed: 1);
    readonly List<string> _errors = [];
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public PreferencesTests() => _stage.OnError = (_, where) => _errors.Add(where);

    /// <summary>
    /// The folder "deep" does not exist at first, so Save has to create it.
    /// </summary>
    string Store => Path.Combine(_folder, "deep", "settings.json");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Each_kind_is_kept_and_read_only_as_itself()
    {
        var store = new Preferences(Store);
        store.SetInt("n", int.MinValue);
        store.SetFloat("f", 1);
        store.SetString("s", "häß\n\"1\"");
        store.SetString("n2", "5");
        // A key has one kind at a time: the number replaces the text stored under the same name.
        store.SetInt("n2", 6);
        // Setting changes memory alone; the file appears with Save.
        Assert.False(File.Exists(Store));
        Assert.True(store.Save());
        var read = new Preferences(Store);
        Assert.Equal((int.MinValue, 1f, "häß\n\"1\"", 6),
            (read.GetInt("n"), read.GetFloat("f"), read.GetString("s"), read.GetInt("n2")));
        // Asking for another kind gives the default and converts nothing, not even between int and
        // float.
        Assert.Equal(("none", 7, 3f), (read.GetString("n", "none"), read.GetInt("f", 7), read.GetFloat("n", 3)));
        read.Delete("n");
        read.Save();
        Assert.False(new Preferences(Store).Has("n"));
        Assert.Empty(_errors);
    }

    /// <summary>
    /// The last row is sound JSON, but its digest does not match the content, so it is refused like
    /// the others.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"Ints\": {\"a\": \"x\"}}")]
    [InlineData("{\"Ints\": {\"a\": 1")]
    [InlineData("{\"Ints\": {\"a\": 1}, \"Digest\": \"of another\"}")]
    public void A_broken_file_is_reported_kept_aside_and_replaced_by_the_one_before(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Store)!);
        File.WriteAllText(Store, text);
        var store = new Preferences(Store);
        Assert.Single(_errors);
        Assert.False(store.Has("a"));
        Assert.Equal(text, File.ReadAllText(Store + ".broken"));
        // Two saves are needed: the second leaves the state of the first, a = 2, as the one
        // before, and that is what the damaged file is replaced by below.
        store.SetInt("a", 2);
        Assert.True(store.Save());
        store.SetInt("a", 3);
        Assert.True(store.Save());
        Assert.Equal(3, new Preferences(Store).GetInt("a"));
        File.WriteAllText(Store, text);
        Assert.Equal(2, new Preferences(Store).GetInt("a"));
        // Also when nothing was saved since.
        Assert.Equal(2, new Preferences(Store).GetInt("a"));
    }

    [Fact]
    public void A_store_that_can_not_be_written_says_so_and_tries_again()
    {
        var store = new Preferences(Store);
        store.SetInt("a", 1);
        // A file with the folder's name keeps the folder from being created, so saving fails.
        File.WriteAllText(Path.Combine(_folder, "deep"), "in the way");
        Assert.False(store.Save());
        Assert.Single(_errors);
        File.Delete(Path.Combine(_folder, "deep"));
        // The failed save has not lost the change, so the same store can write it once the way is
        // free.
        Assert.True(store.Save());
    }
}
