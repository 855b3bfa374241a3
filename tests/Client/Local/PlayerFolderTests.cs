/*
 * Checks that windows open at the same time get different player folders, that a disposed lock
 * frees its folder for the next window, and that one folder has separate parts for no address and
 * for each of two others.
 */
using Tidehold.Client.Play;

namespace Tidehold.Client.Tests;

public sealed class PlayerFolderTests
{
    [Fact]
    public void Each_window_gets_the_first_free_folder_and_each_backend_a_part_of_it()
    {
        var data = Directory.CreateTempSubdirectory("players");
        var first = PlayerFolder.LockFirstFree(data.FullName);
        using (var second = PlayerFolder.LockFirstFree(data.FullName))
        {
            Assert.NotEqual(first.Root, second.Root);
            first.Dispose();
            using var third = PlayerFolder.LockFirstFree(data.FullName);
            Assert.Equal(first.Root, third.Root);
            Assert.Distinct([third.For(null), third.For(new Uri("http://friend:7778")), third.For(new Uri("http://other:7778"))]);
        }
        data.Delete(recursive: true);
    }
}
