/*
 * Checks that clearing the picture cache deletes pictures unused for long and leaves other files
 * alone, however old they are.
 */
using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

public sealed class UserCacheTests
{
    [Fact]
    public void Cleaning_up_never_touches_a_save()
    {
        // Case is ignored because some file systems take names that differ only in case for the
        // same folder.
        Assert.NotEqual(Path.GetFileName(PlayerFolder.Default), Path.GetFileName(UserCache.Folder), StringComparer.OrdinalIgnoreCase);

        // Even if both should share a folder.
        var folder = Directory.CreateTempSubdirectory("keepfall-");
        try
        {
            string[] files = ["player.key", "servers/save.db", "pictures/old", "pictures/new"];
            foreach (var file in files.Select(file => new FileInfo(Path.Combine(folder.FullName, file))))
            {
                file.Directory!.Create();
                File.WriteAllText(file.FullName, "");
                // The key and the save are made as old as the outdated picture, so they can't
                // survive merely by being recent.
                if (file.Name != "new") file.LastAccessTimeUtc = DateTime.UtcNow.AddDays(-31);
            }
            UserCache.RemoveOld(folder.FullName);
            Assert.Equal(["player.key", "servers/save.db", "pictures/new"], files.Where(file => File.Exists(Path.Combine(folder.FullName, file))));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
