/*
 * Checks that FileUtil creates missing folders, replaces old content, and answers false to a
 * failed write without leaving anything behind.
 */
using Game.Core;

namespace Game.Tests.Core;

public class FileUtilTests
{
    [Fact]
    public void Files_are_written_whole_or_not_at_all()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var file = Path.Combine(folder.FullName, "new", "a.txt");
            Assert.True(FileUtil.Write(file, "one"u8.ToArray()));
            Assert.True(FileUtil.Write(Path.GetDirectoryName(file)!, "a.txt", "two"u8.ToArray()));
            Assert.Equal("two", FileUtil.ReadAllText(file));
            Assert.False(FileUtil.Write(file, null));
            // The path names an existing folder, so this write can't succeed. The listing that
            // follows would also show a forgotten temporary file.
            Assert.False(FileUtil.Write(folder.FullName, [1]));
            Assert.Equal([file], Directory.GetFiles(folder.FullName, "*", SearchOption.AllDirectories));
            Assert.True(FileUtil.DeleteFile(file));
            // Deleting what is already gone counts as success.
            Assert.True(FileUtil.DeleteFile(file));
            Assert.Null(FileUtil.Read(file));
            Assert.False(FileUtil.Exists(""));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
