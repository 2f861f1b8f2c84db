using System.Security.Cryptography;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

// (nothing)                    builds what has changed of the work tree's content
// sheet BUNDLE PICTURE.png     draws the sprites of a bundle, or of a folder in it, with their names
// licences FILE PACKAGE...     collects the licences of the fonts and of these folders of NuGet packages
// patch ASSEMBLY KEY.pem       signs a code patch for this version and gives it to the local object store
switch (args)
{
    case []:
        var errors = ContentBuild.Run(ProjectContent.Sources, ProjectContent.Bundles, Console.WriteLine);
        foreach (var error in errors)
            Console.Error.WriteLine(error);
        if (UnusedScripts.Find(ProjectContent.Sources, ProjectContent.ProgramCode) is [_, ..] unused)
            Console.WriteLine($"{unused.Count} unit scripts have no user: {string.Join(' ', unused)}");
        if (UnusedAssets.Find(ProjectContent.Sources, ProjectContent.Code) is [_, ..] assets)
            Console.WriteLine($"{assets.Count} assets are named nowhere: {string.Join(' ', assets)}");
        foreach (var column in UnreadColumns.Find(ProjectContent.Sources, ProjectContent.ProgramCode))
            Console.WriteLine(column);
        return errors.Count > 0 ? 1 : 0;
    case ["sheet", var bundle, var picture]:
        ContactSheet.Draw(ProjectContent.Bundles, bundle, picture);
        return 0;
    case ["licences", var file, .. var packages]:
        Licences.Write(file, Path.Combine(ProjectContent.Sources, "_fonts", "fonts", "fonts.json"), packages);
        return 0;
    case ["patch", var assembly, var pem]:
        using (var key = ECDsa.Create())
        {
            key.ImportFromPem(File.ReadAllText(pem));
            var name = HotFixManager.NameOf(Device.Version, "default");
            var patch = HotPatch.Seal(File.ReadAllBytes(assembly), name, key);
            Files.WriteWhole(Path.Combine(PlayerFolder.Default, "servers", "store", name), file => file.Write(patch));
            Console.WriteLine("patch_key: " + Convert.ToBase64String(key.ExportSubjectPublicKeyInfo()));
        }
        return 0;
    default:
        Console.Error.WriteLine("""
            Without arguments the content is built.
            sheet BUNDLE[/FOLDER] PICTURE.png   draws its sprites
            licences FILE PACKAGE...            collects those of the fonts and of the packages in these folders
            patch ASSEMBLY KEY.pem              patches the running game's code
            """);
        return 2;
}
